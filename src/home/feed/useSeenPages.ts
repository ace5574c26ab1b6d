import { useEffect, useRef, useState } from 'react';
import { useCardVisible } from './useCardVisible';

interface Pages {
  /** Cards whose coming into view counts. */
  ids: readonly (string | null | undefined)[];
  page: number;
  /** With other pages everything begins anew. */
  of?: unknown;
  report: (page: number) => void;
}

/** Reports each page of a card once, when it is on view within a card that is on view. */
export function useSeenPages({ ids, page, of, report }: Pages): void {
  const [isVisible, setVisible] = useState(false);
  const reported = useRef(new Set<number>()).current;
  useCardVisible(ids, setVisible);
  useEffect(() => reported.clear(), [of]);
  useEffect(() => {
    if (!isVisible || reported.has(page)) return;
    reported.add(page);
    report(page);
  }, [isVisible, page, of]);
}
