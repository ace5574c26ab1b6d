import { useEffect, useRef } from 'react';

/** Pauses a video that is no longer visible, since the user could not stop it. */
export function usePausing(isOnView: boolean, pause: () => void): void {
  const latest = useRef(pause);
  latest.current = pause;
  useEffect(() => {
    if (!isOnView) latest.current();
  }, [isOnView]);
}
