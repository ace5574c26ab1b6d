import { useEffect, useState } from 'react';
import { useIsSlow } from './useIsSlow';

const SHORT_MS = 300;

/** Of the spinners that are in sight. */
let inSight = 0;

/**
 * Whether one waits for so long that a spinner helps: for a moment it would only flicker. One that takes the place of
 * another goes on turning.
 */
export function useLongWait(): boolean {
  const [goesOn] = useState(inSight > 0);
  const isLong = useIsSlow(true, SHORT_MS) || goesOn;
  useEffect(() => {
    if (!isLong) return undefined;
    inSight += 1;
    return () => {
      inSight -= 1;
    };
  }, [isLong]);
  return isLong;
}
