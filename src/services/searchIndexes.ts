import { settings } from './settings';

export const ALGOLIA_PIN_CODE_INDEX = 'PinNumbers';
export const ALGOLIA_IFSC_INDEX = 'IFSC_NEW';
export const ALGOLIA_EMPLOYER_INDEX = 'EmployerTAN';
export const ITR_ISIN_INDEX = 'itr_isin_list';
export const ALGOLIA_FAQ_INDEX = 'VONTRA_FAQ';

/** Each sort order of the funds has its own index. */
export const ALGOLIA_FUND_INDEX = settings.ALGOLIA_FUND_INDEX_KEY;
export const ALGOLIA_INDEX_5YEARS_RETURNS_DESC = settings.ALGOLIA_FUND_INDEX_5YRS_RETURN_DESC_KEY;
export const ALGOLIA_INDEX_MIN_SIP_ASC = settings.ALGOLIA_FUND_INDEX_MIN_SIP_AESC_KEY;

const BY_FIVE_YEARS = { label: '5 Year Return', key: ALGOLIA_INDEX_5YEARS_RETURNS_DESC };

/**
 * The orders that the lists of funds offer. A new one needs an index of the search service, a setting that names it
 * (`settings`, `readSettings`), and its order in `sandbox/search/indexes.ts`.
 */
export const SORT_MF_BY = [
  { label: '3 Year Return', key: ALGOLIA_FUND_INDEX },
  BY_FIVE_YEARS,
  { label: 'Minimum SIP Amount', key: ALGOLIA_INDEX_MIN_SIP_ASC },
  { label: 'Minimum Investment Amount', key: settings.ALGOLIA_FUND_INDEX_MIN_AMT_AESC_KEY },
] as const;

export function getSortBy(label?: string | null): (typeof SORT_MF_BY)[number] {
  return SORT_MF_BY.find((entry) => entry.label === label) ?? BY_FIVE_YEARS;
}

/** The fields of a bank branch that are fetched. */
export const BANK_ATTRIBUTES = ['BANK', 'BRANCH', 'IFSC', 'ADDRESS', 'DISTRICT', 'STATE', 'CITY'] as const;
