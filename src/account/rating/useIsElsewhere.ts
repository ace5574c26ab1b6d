import { useEffect, useState } from 'react';
import { containerRef } from '../../app/navigation/container';
import { currentScreenKey, isScreenOpen } from '../../app/navigation/whenNothingHalfFilled';

/**
 * For what comes up by itself over all screens: whether the user has been led from the screen that it came up on to
 * another one, and may still come back.
 */
export function useIsElsewhere(isUp: boolean): boolean {
  const [isAway, setAway] = useState(false);
  useEffect(() => {
    setAway(false);
    if (!isUp) return undefined;
    const own = currentScreenKey();
    return containerRef.addListener('state', () => setAway(isScreenOpen(own) && currentScreenKey() !== own));
  }, [isUp]);
  return isAway;
}
