import type { TaxReturn } from '../../filing/records';

const BASIC = {
  externalId: 'basic-plan',
  name: 'Basic Tax Saver Plan',
  description: 'Salary, interest and houses',
  icon: 'briefcase',
  price: 799,
  listPrice: 999,
  benefits: ['Form-16 read for you', 'The better tax regime', 'E-verification'],
} as const;

const CAPITAL_GAINS = {
  externalId: 'capital-gains-plan',
  name: 'Capital Gains Plan',
  description: 'Shares, funds and property sold',
  icon: 'trending-up',
  price: 1199,
  listPrice: 1499,
  benefits: ['All of the basic plan', 'Statements of your brokers read', 'Losses carried forward'],
} as const;

const BUSINESS = {
  externalId: 'business-plan',
  name: 'Business Plan',
  description: 'Freelance and business income',
  icon: 'calculator',
  price: 1999,
  listPrice: 2499,
  benefits: ['All of the capital gains plan', 'Presumptive income'],
} as const;

/** The plans for filing on one's own. The price is the one with the coupon that applies by itself. */
export const PLANS = [BASIC, CAPITAL_GAINS, BUSINESS] as const;

/** The plan follows from what the return holds; the app enters no business, so that nobody pays for one here. */
export const planFor = ({ sales }: TaxReturn) => (sales.length > 0 ? CAPITAL_GAINS : BASIC);
