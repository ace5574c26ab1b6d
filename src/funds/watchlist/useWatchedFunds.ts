import { useEffect, useMemo, useRef } from 'react';
import { usePollWhile } from '@/api/onReturn';
import { useLatestResponse } from '@/app/reading/useLatestResponse';
import { useGetWishlistQuery } from '@/funds/documents.generated';
import { type FundRecord, findFunds, searchFunds } from '@/funds/fundIndex';
import { EVENT_API_RESPONSE } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { ALGOLIA_INDEX_5YEARS_RETURNS_DESC } from '@/services/searchIndexes';

type Items = readonly { productId?: number | null; isin?: string | null }[] | null;

const SUGGESTED = [
  ['enabled:true'],
  ['purchaseMode:DIRECT'],
  ['fundType:Equity'],
  ['categoryFilter.categoryFilterValue:Large Cap'],
];

/** The data of the watched funds. A user who has never had a watchlist gets two popular funds. */
const recordsOf = (codes?: Parameters<typeof findFunds>[0]): Promise<FundRecord[]> =>
  codes ? findFunds(codes) : searchFunds(ALGOLIA_INDEX_5YEARS_RETURNS_DESC, SUGGESTED, { hitsPerPage: 2 });

function useRecordedAnswer(items: Items | undefined) {
  const isRecorded = useRef(false);
  useEffect(() => {
    if (isRecorded.current || items === undefined || items?.length === 0) return;
    isRecorded.current = true;
    const common = { label: 'Watchlist', api: 'wishlist', status: 'success' };
    const userInfo = items && {
      fundCount: items.length,
      productList: items.map(({ productId }) => String(productId ?? '')),
    };
    recordEvent({
      eventName: EVENT_API_RESPONSE,
      extraInfo: { ...common, state: userInfo ? 'user' : 'default', ...userInfo },
    });
  }, [items]);
}

/** The user's watchlist, with the funds' data from the search index. It shows every change at once. */
export function useWatchedFunds() {
  const watchlist = useGetWishlistQuery({ fetchPolicy: 'cache-and-network' });
  const items: Items | undefined = watchlist.data && (watchlist.data.wishlist?.wishListItems ?? null);
  const records = useLatestResponse(recordsOf);
  const { data, load } = records;
  // A suggestion that the user has kept is listed without its ISIN until the server's list arrives.
  const codes = items?.map(
    ({ productId, isin }) => isin ?? data?.find((fund) => fund.productId === productId)?.isinCode,
  );
  const listed = items === undefined ? undefined : String(codes);
  useEffect(() => {
    if (items !== undefined) load(codes);
  }, [listed]);
  useRecordedAnswer(items);

  // A removed fund disappears at once, not only after the reload.
  const funds = useMemo(() => {
    if (items === undefined || !data) return undefined;
    if (!items) return data;
    // The server may list a fund by its ISIN alone.
    return data.filter(({ productId, isinCode }) =>
      items.some((item) => item.productId === productId || (isinCode && item.isin === isinCode)),
    );
  }, [items, data]);
  const isListMissing = items === undefined;
  // After an empty list, the records of the first fund are waited for. Its ISIN comes with the server's list.
  const lacksCode = codes?.includes(undefined) ?? false;
  const isFirstMissing = (records.loading || records.failed || lacksCode) && Boolean(items?.length && !funds?.length);
  usePollWhile(isFirstMissing);
  return {
    /** The funds with their data; undefined while they are loading. */
    data: isFirstMissing ? undefined : funds,
    loading: isListMissing ? watchlist.loading : records.loading,
    failed: isListMissing ? Boolean(watchlist.error) : records.failed,
    refetch: () => (isListMissing ? watchlist.refetch() : load(codes)),
    /** Whether the user has never had a watchlist, so that `data` has suggestions. */
    isSuggested: items === null,
    count: items?.length,
  };
}
