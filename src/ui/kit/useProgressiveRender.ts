import { startTransition, useEffect, useState } from 'react';

/**
 * How many parts of a long page are drawn: the first ones at once, the others one after the other, each when the one
 * before it stands. What the user sees waits for nothing that lies below the window, and a tap comes in between.
 */
export function useProgressiveRender(count: number, first: number): number {
  const [reached, setReached] = useState(first);
  const drawn = Math.min(count, Math.max(first, reached));
  useEffect(() => {
    if (drawn < count) startTransition(() => setReached(drawn + 1));
  }, [drawn, count]);
  return drawn;
}
