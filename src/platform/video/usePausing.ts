import { useEffect, useRef } from 'react';
import { appState } from '@/platform/appState';

/** Nobody hears a video that they can't see and stop: it pauses below another screen, and when the user leaves the app. */
export function usePausing(isOnView: boolean, pause: () => void): void {
  const latest = useRef(pause);
  latest.current = pause;
  useEffect(() => {
    if (!isOnView) latest.current();
  }, [isOnView]);
  useEffect(() => appState.onChange((state) => state === 'background' && latest.current()), []);
}
