import { useEffect, useRef } from 'react';
import { useNavigation } from './useNavigation';

/** Reads again, without a sign of it, each time the user comes back to this screen. */
export function useReadOnFocus(read: () => unknown): void {
  const navigation = useNavigation();
  const latest = useRef(read);
  latest.current = read;
  useEffect(() => {
    let wasLeft = false;
    const blur = navigation.addListener('willBlur', () => {
      wasLeft = true;
    });
    const focus = navigation.addListener('willFocus', () => {
      if (!wasLeft) return;
      wasLeft = false;
      // What stands stays when this fails.
      Promise.resolve(latest.current()).catch(console.debug);
    });
    return () => {
      blur.remove();
      focus.remove();
    };
  }, [navigation]);
}
