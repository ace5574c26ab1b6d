import { useEffect, useState } from 'react';
import { containerRef } from '../../app/navigation/container';
import { currentScreenKey, isScreenOpen } from '../../app/navigation/whenNothingHalfFilled';

/** For a prompt that lies over all screens: whether the screen on which it opened is now covered by another one. */
export function useIsElsewhere(isUp: boolean): boolean {
  const [isAway, setAway] = useState(false);
  useEffect(() => {
    setAway(false);
    if (!isUp) return undefined;
    const promptScreen = currentScreenKey();
    return containerRef.addListener('state', () =>
      setAway(isScreenOpen(promptScreen) && currentScreenKey() !== promptScreen),
    );
  }, [isUp]);
  return isAway;
}
