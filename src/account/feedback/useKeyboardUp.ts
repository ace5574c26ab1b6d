import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';

/** Whether the keyboard takes its part of the screen; tells when it has gone. */
export function useKeyboardUp(onHidden: () => void): boolean {
  const [isUp, setUp] = useState(false);
  const latest = useRef(onHidden);
  latest.current = onHidden;
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', () => setUp(true));
    const hidden = Keyboard.addListener('keyboardDidHide', () => {
      setUp(false);
      latest.current();
    });
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);
  return isUp;
}
