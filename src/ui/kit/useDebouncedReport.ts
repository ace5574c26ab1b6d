import { useEffect, useRef } from 'react';

/**
 * Calls `report` once the text has not changed for `pause` milliseconds, also with the initial text. With a pause of 0
 * it calls at once.
 */
export function useDebouncedReport(text: string, pause: number, report: ((text: string) => void) | undefined): void {
  const latest = useRef(report);
  latest.current = report;
  useEffect(() => {
    if (pause <= 0) {
      latest.current?.(text);
      return undefined;
    }
    const timer = setTimeout(() => latest.current?.(text), pause);
    return () => clearTimeout(timer);
  }, [text, pause]);
}
