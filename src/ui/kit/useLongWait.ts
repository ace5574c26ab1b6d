import { useEffect, useState } from 'react';
import { useIsSlow } from './useIsSlow';

const SHORT_MS = 300;

/** How many spinners are visible. */
let visibleSpinners = 0;

/**
 * True once the wait is long enough for a spinner, which would only flicker in a shorter one. If another spinner is
 * visible already, this one replaces it and shows at once.
 */
export function useLongWait(): boolean {
  const [replacesSpinner] = useState(visibleSpinners > 0);
  const isLong = useIsSlow(true, SHORT_MS) || replacesSpinner;
  useEffect(() => {
    if (!isLong) return undefined;
    visibleSpinners += 1;
    return () => {
      visibleSpinners -= 1;
    };
  }, [isLong]);
  return isLong;
}
