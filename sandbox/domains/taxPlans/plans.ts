import { enteredSales, type TaxReturn } from '../../filing/records';

const BASIC = {
  externalId: 'basic-plan',
  name: 'Basic Tax Saver Plan',
  description: 'Salary, interest and houses',
  icon: 'briefcase',
  price: 849,
  listPrice: 999,
  benefits: ['Form-16 read for you', 'The better tax regime', 'E-verification'],
} as const;

const CAPITAL_GAINS = {
  externalId: 'capital-gains-plan',
  name: 'Capital Gains Plan',
  description: 'Shares, funds and property sold',
  icon: 'trending-up',
  price: 1274,
  listPrice: 1499,
  benefits: ['All of the basic plan', 'Statements of your brokers read', 'Losses set off against gains'],
} as const;

const BUSINESS = {
  externalId: 'business-plan',
  name: 'Business Plan',
  description: 'Freelance and business income',
  icon: 'calculator',
  price: 2124,
  listPrice: 2499,
  benefits: ['All of the capital gains plan', 'Presumptive income'],
} as const;

/** The plans for users who file without an expert. `price` includes the default coupon. */
export const PLANS = [BASIC, CAPITAL_GAINS, BUSINESS] as const;

/** The plan that a return needs. The app has no forms for a business, so it never needs the business plan. */
export const planFor = (taxReturn: TaxReturn) => (enteredSales(taxReturn).length > 0 ? CAPITAL_GAINS : BASIC);
