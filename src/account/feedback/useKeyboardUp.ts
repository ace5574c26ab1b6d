import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';

/** Whether the keyboard is open. Calls `onHidden` when it closes. */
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
