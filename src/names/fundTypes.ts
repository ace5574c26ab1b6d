export interface FundType {
  image: string;
  title: string;
  category?: string;
  subCategory: string[];
  detail: string;
  tag?: string;
  sortBy?: string;
}

/** The types of funds that a fund list can be opened for, in the order in which they are offered. */
export const fundTypes: readonly FundType[] = [
  {
    image: '',
    title: 'ELSS',
    category: 'ELSS',
    subCategory: [],
    detail: 'Invest to save taxes under 80C and generate wealth at the same time',
    tag: 'Best for tax saving',
  },
  {
    image: '',
    title: 'Equity',
    category: 'Equity',
    subCategory: [],
    detail: 'Invest in companies that have the potential to provide good returns in the long run',
  },
  {
    image: '',
    title: 'Debt',
    category: 'Debt',
    subCategory: [],
    detail: 'Invest in corporate or govt. bonds which have low risk and are safe',
  },
  {
    image: '',
    title: 'Liquid',
    subCategory: ['Liquid'],
    detail: 'Investments which can be redeemed any time as liquid funds come with no lock-in period',
  },
  {
    image: '',
    title: 'International',
    subCategory: ['International'],
    detail: 'Invest in Global Funds',
    sortBy: '3 Year Return',
  },
];
