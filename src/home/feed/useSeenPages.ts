import { useEffect, useRef, useState } from 'react';
import { useCardVisible } from './useCardVisible';

interface Pages {
  /** The card counts as in view while one of these cards is. */
  ids: readonly (string | null | undefined)[];
  page: number;
  /** When this value changes, all pages are reported again. */
  resetKey?: unknown;
  report: (page: number) => void;
}

/** For a card that is a pager: reports each page once, when the user sees it. */
export function useSeenPages({ ids, page, resetKey, report }: Pages): void {
  const [isVisible, setVisible] = useState(false);
  const reported = useRef(new Set<number>()).current;
  useCardVisible(ids, setVisible);
  useEffect(() => reported.clear(), [resetKey]);
  useEffect(() => {
    if (!isVisible || reported.has(page)) return;
    reported.add(page);
    report(page);
  }, [isVisible, page, resetKey]);
}
