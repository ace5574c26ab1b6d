import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { useSameFunction } from '@/app/useSameFunction';
import { NO_FILTERS, type TranslatedFilters } from '@/funds/search/filters';
import { usePages } from '@/funds/usePages';
import type { FundFilters } from '@/services/fundFilter';
import type { ListedFund, Listing } from './listing';

/** By which conditions a list is shown. */
export interface Conditions extends TranslatedFilters {
  sortBy: string;
  filters?: FundFilters;
}

interface Asked<Key> extends Conditions {
  key: Key;
}

/** What is shown and by which conditions. Each change asks the server anew; the newest answer counts. */
export function useListing<Key>(listing: Listing<Key>, start: Key) {
  const client = useApolloClient();
  const [asked, setAsked] = useState<Asked<Key>>({ ...NO_FILTERS, key: start, sortBy: listing.sortBy ?? '' });
  const [busy, setBusy] = useState<'filter' | 'sort'>();
  const pages = usePages(
    ({ key, sortBy, facetFilters, numericFilters }: Asked<Key>, page) =>
      listing.load(client, key, { sortBy, facetFilters, numericFilters }, page),
    ({ productId }: ListedFund) => productId,
  );
  useEffect(() => pages.start(asked), []);
  const ask = useSameFunction((change: Partial<Asked<Key>>, cause?: 'filter' | 'sort') => {
    const next = { ...asked, ...change };
    setAsked(next);
    setBusy(cause);
    pages.start(next);
  });
  // The funds of another tag would mislead; those in another order stay until the answer comes.
  const isOther = pages.loading && pages.query?.key !== asked.key;
  return { ...pages, asked, ask, busy: pages.loading ? busy : undefined, isOther };
}
