import { useEffect, useState } from 'react';
import { useIsSlow } from './useIsSlow';

const SHORT_MS = 300;

/** Of the spinners that are in sight. */
let visibleSpinners = 0;

/**
 * Whether one waits for so long that a spinner helps: for a moment it would only flicker. One that takes the place of
 * another goes on turning.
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
