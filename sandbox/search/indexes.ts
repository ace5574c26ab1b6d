import {
  ALGOLIA_EMPLOYER_INDEX,
  ALGOLIA_FAQ_INDEX,
  ALGOLIA_FUND_INDEX,
  ALGOLIA_IFSC_INDEX,
  ALGOLIA_INDEX_5YEARS_RETURNS_DESC,
  ALGOLIA_INDEX_MIN_SIP_ASC,
  ALGOLIA_PIN_CODE_INDEX,
  ITR_ISIN_INDEX,
  SORT_MF_BY,
} from '@/services/searchIndexes';
import type { Market } from '../funds/market';
import { type FundIndexRecord, indexRecordOf } from '../funds/records';
import { BANK_BRANCHES, EMPLOYERS, PIN_CODES } from './places';
import { QUESTIONS } from './questions';
import type { SearchIndex } from './searchIndex';
import { LISTED_SHARES } from './shares';

type Rank = (record: FundIndexRecord) => number;

const byReturn =
  (period: 'return3yr' | 'return5yr'): Rank =>
  ({ fundMetaData }) =>
    -(fundMetaData.returns[period] ?? Number.NEGATIVE_INFINITY);

/** Records with a lower rank come first. */
const FUND_ORDERS: Record<string, Rank> = {
  [ALGOLIA_FUND_INDEX]: byReturn('return3yr'),
  [ALGOLIA_INDEX_5YEARS_RETURNS_DESC]: byReturn('return5yr'),
  [ALGOLIA_INDEX_MIN_SIP_ASC]: (record) => record.minSipAmount ?? Number.POSITIVE_INFINITY,
  [SORT_MF_BY[3].key]: (record) => record.minAmount ?? Number.POSITIVE_INFINITY,
};

/** The funds, sorted as the name of the index says, or by their return over three years. */
export function fundIndex(market: Market, name: string): SearchIndex {
  const rank = (Object.hasOwn(FUND_ORDERS, name) && FUND_ORDERS[name]) || byReturn('return3yr');
  const records = market.funds.map((fund) => indexRecordOf(market, fund));
  const compare = (a: number, b: number) => (a === b ? 0 : a - b);
  return {
    records: records.sort((a, b) => compare(rank(a), rank(b)) || a.productId - b.productId),
    searched: ['fundName', 'issuingAuthority', 'subCategory', 'fundType', 'isinCode'],
    distinctBy: 'issuingAuthority',
  };
}

const OTHERS: Record<string, SearchIndex> = {
  [ALGOLIA_PIN_CODE_INDEX]: { records: PIN_CODES, searched: ['pincode'] },
  [ALGOLIA_IFSC_INDEX]: { records: BANK_BRANCHES, searched: ['BANK', 'BRANCH', 'IFSC', 'ADDRESS', 'CITY'] },
  [ALGOLIA_EMPLOYER_INDEX]: { records: EMPLOYERS, searched: ['company', 'tans'] },
  [ALGOLIA_FAQ_INDEX]: { records: QUESTIONS, searched: ['question', 'answer', 'category'] },
};

/** All securities with an ISIN that a user may have sold. */
function securities(market: Market): SearchIndex {
  const funds = market.funds.map(({ isin, name }) => ({ objectID: isin, isin, fund_name: name }));
  return { records: [...LISTED_SHARES, ...funds], searched: ['isin', 'fund_name', 'symbol'] };
}

export function indexNamed(market: Market, name: string): SearchIndex | null {
  if (Object.hasOwn(OTHERS, name)) return OTHERS[name] as SearchIndex;
  if (name === ITR_ISIN_INDEX) return securities(market);
  return Object.hasOwn(FUND_ORDERS, name) ? fundIndex(market, name) : null;
}
