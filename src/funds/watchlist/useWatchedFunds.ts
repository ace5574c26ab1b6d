import { useEffect, useMemo, useRef } from 'react';
import { useLatest } from '@/app/reading/useLatest';
import { useGetWishlistQuery } from '@/funds/documents.generated';
import { type FundRecord, findFunds, searchFunds } from '@/funds/fundIndex';
import { EVENT_API_RESPONSE } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { ALGOLIA_INDEX_5YEARS_RETURNS_DESC } from '@/services/searchIndexes';

type Items = readonly { productId: number; isin?: string | null }[] | null;

const MOST_WATCHED = [
  ['enabled:true'],
  ['purchaseMode:DIRECT'],
  ['fundType:Equity'],
  ['categoryFilter.categoryFilterValue:Large Cap'],
];

/** The records of the watched funds; for whoever never had a watchlist those of two that others watch. */
const recordsOf = (items: Items): Promise<FundRecord[]> =>
  items
    ? findFunds(items.map(({ isin }) => isin))
    : searchFunds(ALGOLIA_INDEX_5YEARS_RETURNS_DESC, MOST_WATCHED, { hitsPerPage: 2 });

function useRecordedAnswer(items: Items | undefined) {
  const isRecorded = useRef(false);
  useEffect(() => {
    if (isRecorded.current || items === undefined || items?.length === 0) return;
    isRecorded.current = true;
    const common = { label: 'Watchlist', api: 'wishlist', status: 'success' };
    const own = items && { fundCount: items.length, productList: items.map(({ productId }) => String(productId)) };
    recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { ...common, state: own ? 'user' : 'default', ...own } });
  }, [items]);
}

/** What the server lists, drawn from the records of the search index. Follows every change of the list at once. */
export function useWatchedFunds() {
  const watchlist = useGetWishlistQuery({ fetchPolicy: 'cache-and-network' });
  const answer = watchlist.data?.wishlist;
  const items: Items | undefined = answer ? (answer.wishListItems ?? null) : undefined;
  const records = useLatest(recordsOf);
  const { data, load } = records;
  const listed = items === undefined ? undefined : String(items?.map(({ isin }) => isin));
  useEffect(() => {
    if (items !== undefined) load(items);
  }, [listed]);
  useRecordedAnswer(items);

  // A removed fund goes before the others have been read again.
  const funds = useMemo(() => {
    if (items === undefined || !data) return undefined;
    return items ? data.filter((fund) => items.some(({ productId }) => productId === fund.productId)) : data;
  }, [items, data]);
  const isOpen = items === undefined;
  return {
    /** Those of the index; undefined until there is something to draw. */
    data: funds,
    loading: isOpen ? watchlist.loading : records.loading,
    failed: isOpen ? Boolean(watchlist.error) : records.failed,
    refetch: () => (isOpen ? watchlist.refetch() : load(items)),
    /** The user has never had a watchlist. */
    isSuggested: items === null,
    count: items?.length,
  };
}
