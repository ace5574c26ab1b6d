import type { SearchRecord } from './searchIndex';

export interface QuestionCategory {
  /** Screens query a category by these two ids. */
  id: string;
  sectionId: string;
  category: string;
  questions: { question: string; answer: string }[];
}

const category = (
  [id, sectionId]: [string, string],
  name: string,
  questions: [question: string, answer: string][],
): QuestionCategory => ({
  id,
  sectionId,
  category: name,
  questions: questions.map(([question, answer]) => ({ question, answer })),
});

/** Questions and answers by product and topic, for the help pages, the search and single screens. */
export const QUESTION_SECTIONS: Record<string, QuestionCategory[]> = {
  'Mutual fund investments': [
    category(['FAQ_INVESTING', 'FAQ_SEC_MF'], 'Getting started', [
      ['What do I need to begin?', 'Your PAN, a bank account in your own name and five minutes.'],
      [
        'How do I start a SIP?',
        'Open a fund, press "Monthly SIP", choose an amount and a day, and pay the first instalment.',
      ],
      [
        'When do I receive my units?',
        'Two working days after your payment, at the value of the day on which you paid.',
      ],
      [
        'My payment failed, but the money has left my account. What now?',
        'Your bank returns it within five working days. No order was placed.',
      ],
    ]),
    category(['FAQ_KYC', 'FAQ_SEC_MF'], 'KYC', [
      ['Why do I need a KYC?', 'The regulator requires it once from everybody who invests in mutual funds.'],
    ]),
    category(['FAQ_REDEEM', 'FAQ_SEC_MF'], 'Redemption/Refund', [
      ['How long does a redemption take?', 'About three working days. You see the date before you confirm.'],
      [
        'What is an exit load?',
        'A fee that some funds keep when you redeem soon after investing. You see it before you confirm.',
      ],
      ['Can I sell a part?', 'Yes, by amount or by units. You see the least that you can redeem.'],
    ]),
    category(['FAQ_BANK', 'FAQ_SEC_MF'], 'Bank accounts and mandates', [
      ["Can I pay from another person's account?", 'No. The account must be yours and verified in the app.'],
    ]),
    category(['FAQ_SIP_PLUS', 'FAQ_FEATURE_SPECIFIC'], 'FAQs for SIP+', [
      ['What is SIP+?', 'A SIP with one instalment a month whose day you choose freely.'],
      ['Can I pause it?', 'Yes, at any time, without a fee.'],
    ]),
  ],
  'Income tax filing': [
    category(['FAQ_BEFORE_FILING', 'FAQ_FILING'], 'Before you file', [
      ['Which documents do I need?', 'Your PAN and Form 16. We fetch most of the rest for you.'],
      ['Until when can I file?', 'Until 31 July for most people, and with a late fee until 31 December.'],
    ]),
    category(['FAQ_FILING', 'FAQ_MONETISATION'], 'Filing plans', [
      [
        'Can I file without paying?',
        'You can prepare and review your return for free. The fee is due when you e-file it.',
      ],
      ['Is the fee refunded if my return is rejected?', 'You can correct it and file again without paying twice.'],
      ['Which plan am I paying for?', 'The one that covers the income in your return.'],
    ]),
    category(['FAQ_REFUND', 'FAQ_FILING'], 'Refund', [
      ['When does my refund arrive?', 'Usually within four weeks of e-verifying the return.'],
    ]),
  ],
};

/** The same questions as records for the search. */
export const QUESTIONS: SearchRecord[] = Object.entries(QUESTION_SECTIONS)
  .flatMap(([section, categories]) =>
    categories.flatMap((each) => each.questions.map((entry) => ({ section, category: each.category, ...entry }))),
  )
  .map((record, index) => ({ objectID: `faq-${index + 1}`, ...record }));
