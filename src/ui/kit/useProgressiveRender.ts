import { startTransition, useEffect, useState } from 'react';

/**
 * How many parts of a long page to render: the first ones at once, then one more after each render. The visible parts
 * do not wait for those below the window, and taps are handled in between.
 */
export function useProgressiveRender(count: number, first: number): number {
  const [reached, setReached] = useState(first);
  const drawn = Math.min(count, Math.max(first, reached));
  useEffect(() => {
    if (drawn < count) startTransition(() => setReached(drawn + 1));
  }, [drawn, count]);
  return drawn;
}
