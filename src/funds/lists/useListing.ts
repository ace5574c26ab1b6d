import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { useStableCallback } from '@/app/useStableCallback';
import { NO_FILTERS, type TranslatedFilters } from '@/funds/search/filters';
import { usePages } from '@/funds/usePages';
import type { FundFilters } from '@/services/fundFilter';
import type { ListedFund, Listing } from './listing';

/** The filters and the order of a list. */
export interface Conditions extends TranslatedFilters {
  sortBy: string;
  filters?: FundFilters;
}

interface ListRequest<Key> extends Conditions {
  key: Key;
}

/** The funds of a list, with its filters and order. Each change loads it again; only the newest response counts. */
export function useListing<Key>(listing: Listing<Key>, start: Key) {
  const client = useApolloClient();
  const [request, setRequest] = useState<ListRequest<Key>>({ ...NO_FILTERS, key: start, sortBy: listing.sortBy ?? '' });
  const [busy, setBusy] = useState<'filter' | 'sort'>();
  const pages = usePages(
    ({ key, sortBy, facetFilters, numericFilters }: ListRequest<Key>, page) =>
      listing.load(client, key, { sortBy, facetFilters, numericFilters }, page),
    (fund: ListedFund) => fund.productId || fund,
  );
  useEffect(() => pages.start(request), []);
  const changeRequest = useStableCallback((change: Partial<ListRequest<Key>>, cause?: 'filter' | 'sort') => {
    const next = { ...request, ...change };
    setRequest(next);
    setBusy(cause);
    pages.start(next);
  });
  // While another tag is loading, the old funds are hidden. With a new order they stay until the response arrives.
  const isOtherList = pages.loading && pages.query?.key !== request.key;
  return { ...pages, request, changeRequest, busy: pages.loading ? busy : undefined, isOtherList };
}
