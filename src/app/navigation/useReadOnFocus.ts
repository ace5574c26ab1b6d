import { useEffect, useRef } from 'react';
import { appState } from '@/platform/appState';
import { useNavigation } from './useNavigation';

/** Reads again, without a sign of it, each time the user comes back to this screen, be it from another app. */
export function useReadOnFocus(read: () => unknown): void {
  const navigation = useNavigation();
  const latest = useRef(read);
  latest.current = read;
  useEffect(() => {
    let wasLeft = false;
    const blur = navigation.addListener('willBlur', () => {
      wasLeft = true;
    });
    const comeBack = () => {
      if (!wasLeft) return;
      wasLeft = false;
      // What stands stays when this fails.
      Promise.resolve(latest.current()).catch(console.debug);
    };
    const focus = navigation.addListener('willFocus', comeBack);
    const stopWatching = appState.onChange((state) => {
      if (state === 'background') wasLeft = true;
      else if (navigation.isFocused()) comeBack();
    });
    return () => {
      blur.remove();
      focus.remove();
      stopWatching();
    };
  }, [navigation]);
}
