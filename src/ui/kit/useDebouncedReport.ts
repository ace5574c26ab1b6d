import { useEffect, useRef } from 'react';

/** Reports a text once it has not changed for a while, the first text included; with no pause at once. */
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
