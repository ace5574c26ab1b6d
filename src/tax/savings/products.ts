import type { ProductFigures } from './SavingsCard';

/** A way to save tax under 80C, as a tab below the recommendations. */
export interface SavingsTab extends ProductFigures {
  key: string;
  title: string;
  contentTitle: string;
  tags: readonly string[];
  messages: readonly string[];
  question: string;
  answer: string;
  nextScreen: string;
  nextScreenTitle: string;
  /** Set if there is a pack of funds for it. */
  plan?: 'elss';
}

const explained = (by: string) => `A step by step explanation about how to do tax savings through ${by}.`;

export const savingsTabs: readonly SavingsTab[] = [
  {
    key: 'elss',
    title: 'ELSS',
    contentTitle: 'Tax Super Saver Plan',
    tags: ['Recommended', 'Low effort', 'Best returns'],
    messages: [
      'Best returns across tax saving instruments',
      'Very convenient. Easy instalments via monthly SIPs & 1-click online withdrawal',
      '10% tax on profit exceeding ₹ 1,00,000',
    ],
    risk: 'Moderate',
    returnValue: '12-14%',
    lockIn: '3 years',
    question: 'How do ELSS funds work?',
    answer: `${explained('ELSS')} `,
    nextScreen: 'Vontra_ELSS',
    nextScreenTitle: 'How do ELSS funds work?',
    plan: 'elss',
  },
  {
    key: 'lic',
    title: 'LIC',
    contentTitle: 'Term life insurance',
    tags: ['Secure dependants', 'High complexity'],
    messages: [
      'Assures financial security to dependants',
      'Does not give any return to investor',
      'Claim received are tax free for beneficiary',
    ],
    risk: 'Low',
    returnValue: 'Zero',
    lockIn: 'Until Death',
    question: 'How does term life insurance works?',
    answer: explained('term life insurance'),
    nextScreen: 'Vontra_LIC',
    nextScreenTitle: 'How does term life insurance works?',
  },
  {
    key: 'fd',
    title: 'FD',
    contentTitle: 'Tax saving fixed deposit',
    tags: ['Low returns'],
    messages: [
      'Lowest return across tax saving products. Post inflation, returns are negative',
      'Only lump sum investment allowed. Premature withdrawal not allowed',
      'Interest on FD taxable per individual tax slab. Tax slabs over 20% can avoid',
    ],
    risk: 'Zero',
    returnValue: '5.25-6%',
    lockIn: '5 years',
    question: 'How does tax saving FD works?',
    answer: explained('tax saving fixed deposit'),
    nextScreen: 'Vontra_FD',
    nextScreenTitle: 'How does tax-saving FD works?',
  },
  {
    key: 'ppf',
    title: 'PPF',
    contentTitle: 'Public provident fund',
    tags: ['Highly tax efficient'],
    messages: [
      'Invest lump sum or max 12 installments. Offline withdrawal with restrictions',
      'Maximum principal that can be invested in one year cannot exceed ₹. 1.5 Lakh',
      'Interest on PPF not taxable',
    ],
    risk: 'Zero',
    returnValue: '7.1% p.a.',
    lockIn: '15 years',
    question: 'How does PPF works?',
    answer: explained('PPF'),
    nextScreen: 'Vontra_PPF',
    nextScreenTitle: 'How does PPF works?',
  },
  {
    key: 'nsc',
    title: 'NSC',
    contentTitle: 'National savings certificate',
    tags: ['Very high effort'],
    messages: [
      'Claim deduction on interest under 80C',
      'Investment is offline via the post office. Withdrawal is also paper-based.',
      'Interest is taxable as per the tax slab',
    ],
    risk: 'Zero',
    returnValue: '6.8%',
    lockIn: '5 years',
    question: 'How does NSC works?',
    answer: explained('NSC'),
    nextScreen: 'Vontra_NSC',
    nextScreenTitle: 'How does NSC works?',
  },
  {
    key: 'sukanya _samriddhi',
    title: 'Sukanya Samriddhi',
    contentTitle: 'Sukanya Samriddhi yojana',
    tags: ['For parents with girl child'],
    messages: [
      'For parents with girl child less than age 10',
      'Investment is offline via the post office or bank branches. Withdrawal is also offline.',
      'Interest earned is tax free, with annual limit of INR 1.5 Lakhs on investing',
    ],
    risk: 'Zero',
    returnValue: '7.6% p.a.',
    lockIn: '12-21 yrs',
    question: 'How does Sukanya Samriddhi works?',
    answer: explained('Sukanya Samriddhi'),
    nextScreen: 'Vontra_SukanyaSamriddhi',
    nextScreenTitle: 'How does Sukanya Samriddhi works?',
  },
  {
    key: 'ulip',
    title: 'ULIP',
    contentTitle: 'Unit linked insurance plan',
    tags: ['High complexity'],
    messages: [
      'Insurance cum investment instrument for wealth creation along with life cover',
      'It has multiple charges like, premium allocation charges, mortality charges',
      'Gains from ULIP are tax free',
    ],
    risk: 'High',
    returnValue: '10-12%',
    lockIn: '5 years',
    question: 'How does ULIP works?',
    answer: explained('ULIP'),
    nextScreen: 'Vontra_ULIP',
    nextScreenTitle: 'How does ULIP works? ',
  },
];

/** A shorter version for the page of tax-saving plans, with figures or with rules. */
export interface SavingCard extends Partial<ProductFigures> {
  key: string;
  contentTitle: string;
  messages: readonly string[];
  bullets?: readonly string[];
  nextScreen?: string;
  nextScreenTitle?: string;
}

export const savingGroups: readonly { title: string; cards: readonly SavingCard[] }[] = [
  {
    title: 'Zero risk investment options',
    cards: [
      {
        key: 'fd',
        contentTitle: 'Tax Saving Fixed Deposit',
        messages: ['Lowest return across tax saving products. Post inflation, returns are negative.'],
        risk: 'Zero',
        returnValue: 'Low',
        lockIn: '5 years',
        nextScreen: 'Vontra_FD',
        nextScreenTitle: 'How does tax-saving FD work?',
      },
      {
        key: 'ppf',
        contentTitle: 'Public Provident Fund',
        messages: ['Govt. scheme with risk-free & tax-free returns'],
        risk: 'Zero',
        returnValue: '7.1% p.a.',
        lockIn: '15 years',
        nextScreen: 'Vontra_PPF',
        nextScreenTitle: 'How does PPF work?',
      },
      {
        key: 'nsc',
        contentTitle: 'National savings certificate',
        messages: ['Govt. backed scheme with offline investments via post office and paper based withdrawal'],
        risk: 'Zero',
        returnValue: '6.8%',
        lockIn: '5 years',
        nextScreen: 'Vontra_NSC',
        nextScreenTitle: 'How does NSC work?',
      },
    ],
  },
  {
    title: 'Life insurance benefits',
    cards: [
      {
        key: 'lic',
        contentTitle: 'Term Life Insurance',
        messages: ['Provide financial protection to your family at the affordable rates'],
        risk: 'Low',
        returnValue: 'Zero',
        lockIn: 'Until death',
        nextScreen: 'Vontra_LIC',
        nextScreenTitle: 'How does term life insurance work?',
      },
      {
        key: 'ulip',
        contentTitle: 'Unit Linked Insurance Plan',
        messages: ['Insurance cum investment instrument for wealth creation along with life cover'],
        risk: 'Moderate',
        returnValue: '10-12%',
        lockIn: '5 years',
        nextScreen: 'Vontra_ULIP',
        nextScreenTitle: 'How does ULIP work?',
      },
    ],
  },
  {
    title: 'Home loan benefits',
    cards: [
      {
        key: 'hl',
        contentTitle: 'Home Loan',
        messages: ['Claim benefit on home loan repayment on both self-occupied and let-out properties'],
        bullets: [
          'Claim the stamp duty fees paid',
          'Claim registration fees paid',
          'Don’t sell your property before 5 years',
        ],
      },
    ],
  },
  {
    title: 'School fees benefits',
    cards: [
      {
        key: 'sf',
        contentTitle: 'School Fees',
        messages: ['Claim benefit on your child’s tution fees'],
        bullets: [
          'Each parent can claim upto Rs 1.5 Lakh',
          'Each parent can claim for max. 2 children',
          'Eligible only for full time courses',
        ],
      },
    ],
  },
  {
    title: 'Secure your daughter’s future',
    cards: [
      {
        key: 'sukanya_samriddhi',
        contentTitle: 'Sukanya Samriddhi Yojana',
        messages: ['SSY has exempt-exempt-exempt (EEE) status. The maturity benefits are non taxable'],
        risk: 'Zero',
        returnValue: '7.6% p.a.',
        lockIn: '12-21 yrs',
        nextScreen: 'Vontra_SukanyaSamriddhi',
        nextScreenTitle: 'How does Sukanya Samriddhi works?',
      },
    ],
  },
];

export const NPS: SavingCard = {
  key: 'nps',
  contentTitle: 'National Pension Scheme',
  messages: ['Returns from NPS are market linked, depending on the investment scheme chosen'],
  risk: 'Moderate',
  returnValue: '8-13%',
  lockIn: 'Age 60',
  nextScreen: 'Vontra_NPS',
  nextScreenTitle: 'How does NPS work?',
};
