import type { SearchRecord } from './searchIndex';

const INVESTING = 'Mutual fund investments';
const FILING = 'Income tax filing';

const ROWS: [section: string, category: string, question: string, answer: string][] = [
  [
    INVESTING,
    'Investing',
    'How do I start a SIP?',
    'Open a fund, press "Monthly SIP", choose an amount and a day, and pay the first instalment.',
  ],
  [
    INVESTING,
    'Investing',
    'When do I receive my units?',
    'Two working days after your payment, at the value of the day on which you paid.',
  ],
  [
    INVESTING,
    'Investing',
    'My payment failed, but the money has left my account. What now?',
    'Your bank returns it within five working days. No order was placed.',
  ],
  [
    INVESTING,
    'Redemption',
    'How long does a redemption take?',
    'Three working days for most funds, one for liquid funds.',
  ],
  [
    INVESTING,
    'Redemption',
    'What is an exit load?',
    'A fee that some funds keep when you redeem soon after investing. You see it before you confirm.',
  ],
  [
    INVESTING,
    'KYC',
    'Why do I need a KYC?',
    'The regulator requires it once from everybody who invests in mutual funds.',
  ],
  [
    INVESTING,
    'Bank and mandate',
    "Can I pay from another person's account?",
    'No. The account must be yours and verified in the app.',
  ],
  [FILING, 'Filing', 'Which documents do I need?', 'Your PAN and Form 16. We fetch most of the rest for you.'],
  [FILING, 'Filing', 'Until when can I file?', 'Until 31 July for most people, and with a late fee until 31 December.'],
  [FILING, 'Refund', 'When does my refund arrive?', 'Usually within four weeks of e-verifying the return.'],
];

/** The questions of the help pages, by section and category. */
export const QUESTIONS: SearchRecord[] = ROWS.map(([section, category, question, answer], index) => ({
  objectID: `faq-${index + 1}`,
  section,
  category,
  question,
  answer,
}));
