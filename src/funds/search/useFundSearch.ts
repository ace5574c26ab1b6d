import { useEffect, useState } from 'react';
import { type FundFilters, isFilterEmpty } from '@/services/fundFilter';
import { useIsSlow } from '@/ui/kit/useIsSlow';
import { useSearchResults } from './useSearchResults';

export const NO_FILTER: FundFilters = { fundHouses: [], socialApprovalLabels: [] };

const SHORT_MS = 1000;

/** What is searched for, and what is found. */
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
  // What was found stays until the next answer: a list that gives way at each letter flickers.
  const isLong = useIsSlow(results.loading, SHORT_MS);
  // Under other filters it would mislead.
  const isOther = results.query?.filters !== filters;
  const isWaiting = results.loading && (isLong || isOther || !results.items?.length);
  return { text, filters, isFiltered: !isFilterEmpty(filters), results, isWaiting, search };
}

export type FundSearch = ReturnType<typeof useFundSearch>;
