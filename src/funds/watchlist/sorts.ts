import type { FundRecord } from '@/funds/fundIndex';
import { ORDER_BY } from '@/names/enums';
import { sortFunds } from '@/services/fundUtils';

export const WATCHLIST_SORTS = [
  {
    key: 'return5Yr',
    label: '5 years return - High to Low',
    path: 'fundMetaData.returns.return5yr',
    order: ORDER_BY.descending,
  },
  {
    key: 'return3Yr',
    label: '3 year return - High to Low',
    path: 'fundMetaData.returns.return3yr',
    order: ORDER_BY.descending,
  },
  { key: 'minAmount', label: 'Minimum investment amount - Low to High', path: 'minAmount', order: ORDER_BY.ascending },
  { key: 'minSipAmount', label: 'Minimum SIP amount - Low to High', path: 'minSipAmount', order: ORDER_BY.ascending },
] as const;
export type WatchlistSort = (typeof WATCHLIST_SORTS)[number]['key'];

export function sortWatched(funds: readonly FundRecord[], key: WatchlistSort): FundRecord[] {
  const sort = WATCHLIST_SORTS.find((option) => option.key === key);
  return sort ? sortFunds(funds, sort.path, sort.order) : [...funds];
}

/** The returns on a card: those of three years if the list is sorted by them, otherwise those of five years. */
export const watchedReturn = ({ fundMetaData }: FundRecord, key: WatchlistSort) =>
  key === 'return3Yr'
    ? { returnLabel: '3Y CAGR', returnValue: fundMetaData?.returns?.return3yr }
    : { returnLabel: '5Y CAGR', returnValue: fundMetaData?.returns?.return5yr };
