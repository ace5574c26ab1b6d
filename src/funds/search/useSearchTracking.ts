import { useEffect, useRef } from 'react';
import { EVENT_SEARCH_TEXT } from '@/names/events';
import { recordPress } from '@/services/analytics';
import type { FundFilters } from '@/services/fundFilter';
import { trackedFilters } from './filters';

/** A text counts as searched when no other has followed it for so long. */
const SETTLED_MS = 3000;

/** Reports a typed text once the user has settled on it. */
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
