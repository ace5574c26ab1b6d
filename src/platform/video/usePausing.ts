import { useEffect, useRef } from 'react';

/** Nobody hears a video that they can't see and stop. */
export function usePausing(isOnView: boolean, pause: () => void): void {
  const latest = useRef(pause);
  latest.current = pause;
  useEffect(() => {
    if (!isOnView) latest.current();
  }, [isOnView]);
}
