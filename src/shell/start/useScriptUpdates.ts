import { useEffect } from 'react';
import { appState } from '@/platform/appState';
import { scriptUpdates } from '@/platform/scriptUpdates';

/** Looks for newer scripts at each return to the app; a mandatory update takes over at the return after that. */
export function useScriptUpdates() {
  useEffect(() => {
    let isWaiting = false;
    const look = async () => {
      if (isWaiting) await scriptUpdates.restart();
      else isWaiting = (await scriptUpdates.fetchNewer()).isMandatory;
    };
    return appState.onChange((state) => {
      if (state === 'foreground') look().catch((error) => console.debug('script update', error));
    });
  }, []);
}
