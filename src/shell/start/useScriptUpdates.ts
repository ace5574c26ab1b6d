import { useEffect } from 'react';
import { mayRestart } from '@/app/navigation/whenNothingHalfFilled';
import { appState } from '@/platform/appState';
import { scriptUpdates } from '@/platform/scriptUpdates';

/**
 * Looks for newer scripts at each return to the app; a mandatory update takes over at the return after that. Whoever is
 * in the middle of something, and has only looked a number up in another app, goes on with it first.
 */
export function useScriptUpdates() {
  useEffect(() => {
    let isWaiting = false;
    const look = async () => {
      if (!isWaiting) isWaiting = (await scriptUpdates.fetchNewer()).isMandatory;
      else if (mayRestart()) await scriptUpdates.restart();
    };
    return appState.onChange((state) => {
      if (state === 'foreground') look().catch((error) => console.debug('script update', error));
    });
  }, []);
}
