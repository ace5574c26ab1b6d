import { useEffect, useState } from 'react';
import { containerRef } from './container';
import { currentKey, isOpen } from './leisure';

/**
 * For what comes up by itself over all screens: whether the user has been led from the screen that it came up on to
 * another one, and may still come back.
 */
export function useLedAway(isUp: boolean): boolean {
  const [isAway, setAway] = useState(false);
  useEffect(() => {
    setAway(false);
    if (!isUp) return undefined;
    const own = currentKey();
    return containerRef.addListener('state', () => setAway(isOpen(own) && currentKey() !== own));
  }, [isUp]);
  return isAway;
}
