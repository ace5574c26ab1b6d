import { useEffect, useState } from 'react';

const SHORT_MS = 300;

/** Of the spinners that are in sight. */
let inSight = 0;

/**
 * Whether one waits for so long that a spinner helps: for a moment it would only flicker. One that takes the place of
 * another goes on turning.
 */
export function useLongWait(): boolean {
  const [isLong, setLong] = useState(inSight > 0);
  useEffect(() => {
    if (isLong) {
      inSight += 1;
      return () => {
        inSight -= 1;
      };
    }
    const timer = setTimeout(() => setLong(true), SHORT_MS);
    return () => clearTimeout(timer);
  }, [isLong]);
  return isLong;
}
