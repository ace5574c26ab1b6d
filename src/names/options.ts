export interface Option<K = string> {
  key: K;
  label: string;
}

/** Limits in rupees or percent. Without `min` or `max` there is no limit on that side. */
export interface Range {
  min?: number;
  max?: number;
}

const CRORE = 1_00_00_000;

/** Options of the advanced fund filter. The filter stores the keys, and the search applies them. */
export const filterOptions = {
  categories: [
    { key: 'ELSS', label: 'Tax Saving' },
    { key: 'Equity', label: 'Equity' },
    { key: 'Debt', label: 'Debt' },
    { key: 'HYBRID', label: 'Hybrid' },
  ],
  types: [
    { key: 'GROWTH', label: 'Growth' },
    { key: 'DIVIDEND', label: 'Dividend' },
  ],
  minInvestmentAmounts: [
    { key: { max: 500 }, label: '<= ₹ 500' },
    { key: { min: 500, max: 2000 }, label: '₹ 500 - ₹ 2000' },
    { key: { min: 2000 }, label: '>= ₹ 2000' },
  ],
  returns: [
    { key: { max: 10 }, label: 'Under 10%' },
    { key: { min: 10, max: 15 }, label: '10-15%' },
    { key: { min: 15, max: 20 }, label: '15-20%' },
    { key: { min: 20 }, label: 'Over 20%' },
  ],
  rating: [
    { key: '3', label: '3.0' },
    { key: '4', label: '4.0' },
    { key: '5', label: '5.0' },
  ],
  fundSize: [
    { key: { max: 1000 * CRORE }, label: 'Under ₹ 1,000 Cr' },
    { key: { min: 1000 * CRORE, max: 2000 * CRORE }, label: '₹ 1,000 Cr - ₹ 2,000 Cr' },
    { key: { min: 2000 * CRORE, max: 5000 * CRORE }, label: '₹ 2,000 Cr - ₹ 5,000 Cr' },
    { key: { min: 5000 * CRORE }, label: 'Over ₹ 5,000 Cr' },
  ],
} as const satisfies Record<string, readonly Option<string | Range>[]>;

/** Income brackets; the key holds the lowest and highest income in rupees, -1 for no upper bound. */
export const INCOME_RANGES = [
  { label: 'Below ₹ 5 Lakh', key: '0_499999' },
  { label: '₹ 5 Lakh – ₹ 7 Lakh', key: '500000_699999' },
  { label: '₹ 7 Lakh – ₹ 10 Lakh', key: '700000_999999' },
  { label: 'Above ₹ 10 Lakh', key: '1000000_-1' },
] as const;

/** The proofs of address that the user can choose from, in the order shown. Stored records name them by these texts. */
export const ADDRESS_PROOFS = ['Aadhar', 'Voter ID', 'Passport', 'D. License'] as const;

/** By day of the week, Sunday first. */
export const days = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'] as const;

export const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'] as const;

export const SOCIAL_APPS_ANDROID_PACKAGE_NAMES = {
  whatsapp: 'com.whatsapp',
  twitter: 'com.twitter.android',
  facebook: 'com.facebook.katana',
} as const;
