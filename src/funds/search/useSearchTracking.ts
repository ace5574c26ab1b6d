import { useEffect, useRef } from 'react';
import { EVENT_SEARCH_TEXT } from '@/names/events';
import { recordPress } from '@/services/analytics';
import type { FundFilters } from '@/services/fundFilter';
import { trackedFilters } from './filters';

/** A text counts as searched for if the user has not changed it for this long. */
const SETTLED_MS = 3000;

/** Records a search text in analytics once the user has stopped typing. */
export function useSearchTracking() {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return (text: string, filters: FundFilters) => {
    clearTimeout(timer.current);
    const { category, ...others } = trackedFilters(filters);
    const extraInfo = { label: text, category: category && `%${category}`, ...others };
    timer.current = setTimeout(() => recordPress({ eventName: EVENT_SEARCH_TEXT, extraInfo }), SETTLED_MS);
  };
}
