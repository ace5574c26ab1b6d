import type { Domain } from '../domain';

interface Category {
  /** Screens ask for a category by its ids. */
  id: string;
  sectionId: string;
  category: string;
  questions: { question: string; answer: string }[];
}

const ask = (question: string, answer: string) => ({ question, answer });

const SECTIONS: Record<string, Category[]> = {
  'Mutual fund investments': [
    {
      id: 'FAQ_GETTING_STARTED',
      sectionId: 'FAQ_SEC_MF',
      category: 'Getting started',
      questions: [
        ask('What do I need to begin?', 'Your PAN, a bank account in your own name and five minutes.'),
        ask('What is KYC?', 'A check of who you are. The law asks for it once, before your first investment.'),
        ask('What does it cost?', 'Nothing. Direct plans pay no commission to anybody.'),
      ],
    },
    {
      id: 'FAQ_REDEEM',
      sectionId: 'FAQ_SEC_MF',
      category: 'Redemption/Refund',
      questions: [
        ask('When do I get my money?', 'Within three working days, on your verified bank account.'),
        ask('What is an exit load?', 'A charge of the fund house on units that you sell early.'),
        ask('Can I sell a part?', 'Yes, by amount. The fund names the least that has to stay.'),
      ],
    },
    {
      id: 'FAQ_SIP_PLUS',
      sectionId: 'FAQ_FEATURE_SPECIFIC',
      category: 'FAQs for SIP+',
      questions: [
        ask('What is SIP+?', 'A SIP with one instalment a month whose day you choose freely.'),
        ask('Can I pause it?', 'Yes, at any time, without a fee.'),
      ],
    },
  ],
  'Income tax filing': [
    {
      id: 'FAQ_BEFORE_FILING',
      sectionId: 'FAQ_FILING',
      category: 'Before you file',
      questions: [
        ask('Which papers do I need?', 'Form-16 of each employer, and your bank statements for the year.'),
        ask('Until when can I file?', 'Until 31 July without a late fee.'),
      ],
    },
    {
      id: 'FAQ_FILING',
      sectionId: 'FAQ_MONETISATION',
      category: 'Filing plans',
      questions: [
        ask(
          'Can I file without paying?',
          'You can prepare and review your return for free. The fee is due when you e-file it.',
        ),
        ask('Is the fee refunded if my return is rejected?', 'You can correct it and file again without paying twice.'),
        ask('Which plan am I paying for?', 'The one that covers the income in your return.'),
      ],
    },
  ],
};

export const domain: Domain = {
  name: 'faq',
  resolvers: {
    Query: {
      faq: () => Object.entries(SECTIONS).map(([section, categories]) => ({ section, categories })),
      faqByCategory: (_: unknown, { sectionId, categoryId }: { sectionId: string; categoryId: string }) =>
        Object.values(SECTIONS)
          .flat()
          .find((entry) => entry.sectionId === sectionId && entry.id === categoryId) ?? null,
    },
  },
};
