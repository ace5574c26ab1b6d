import { useEffect, useState } from 'react';
import { type FundFilters, isFilterEmpty } from '@/services/fundFilter';
import { useSearchResults } from './useSearchResults';

export const NO_FILTER: FundFilters = { fundHouses: [], socialApprovalLabels: [] };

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
  return { text, filters, isFiltered: !isFilterEmpty(filters), results, search };
}

export type FundSearch = ReturnType<typeof useFundSearch>;
