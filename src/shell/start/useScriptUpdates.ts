import { useEffect } from 'react';
import { mayRestart } from '@/app/navigation/whenNothingHalfFilled';
import { appState } from '@/platform/appState';
import { scriptUpdates } from '@/platform/scriptUpdates';

/**
 * Fetches over-the-air updates when the user returns to the app. After a mandatory update the app restarts at a later
 * return, but not while the user is in the middle of something.
 */
export function useScriptUpdates() {
  useEffect(() => {
    let isWaiting = false;
    const check = async () => {
      if (!isWaiting) isWaiting = (await scriptUpdates.fetchNewer()).isMandatory;
      else if (mayRestart()) await scriptUpdates.restart();
    };
    return appState.onChange((state) => {
      if (state === 'foreground') check().catch((error) => console.debug('script update', error));
    });
  }, []);
}
