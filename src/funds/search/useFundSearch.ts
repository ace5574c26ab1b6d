import { useEffect, useState } from 'react';
import { type FundFilters, isFilterEmpty } from '@/services/fundFilter';
import { useIsSlow } from '@/ui/kit/useIsSlow';
import { useSearchResults } from './useSearchResults';

export const NO_FILTER: FundFilters = { fundHouses: [], socialApprovalLabels: [] };

const SHORT_MS = 1000;

/** The text and the filters of a search, and its results. */
export function useFundSearch(firstText: string) {
  const [text, setText] = useState(firstText);
  const [filters, setFilters] = useState(NO_FILTER);
  const results = useSearchResults();
  const search = (nextText: string, nextFilters: FundFilters) => {
    setText(nextText);
    setFilters(nextFilters);
    if (nextText || !isFilterEmpty(nextFilters)) results.start({ text: nextText, filters: nextFilters });
    else results.clear();
  };
  useEffect(() => {
    if (firstText) search(firstText, NO_FILTER);
  }, []);
  // The old results stay for a moment while new ones are loading. Otherwise the list would flicker at each letter.
  const isLong = useIsSlow(results.loading, SHORT_MS);
  // Results for other filters are hidden at once, since they would be misleading.
  const hasOtherFilters = results.query?.filters !== filters;
  const isWaiting = results.loading && (isLong || hasOtherFilters || !results.items?.length);
  return { text, filters, isFiltered: !isFilterEmpty(filters), results, isWaiting, search };
}

export type FundSearch = ReturnType<typeof useFundSearch>;
