import { useEffect, useState } from 'react';
import { useNavigation } from './useNavigation';

/** Whether this screen has the focus. It changes when the transition starts, not when it ends. */
export function useScreenFocus(): boolean {
  const navigation = useNavigation();
  const [isFocused, setFocused] = useState(true);
  useEffect(() => {
    const focus = navigation.addListener('willFocus', () => setFocused(true));
    const blur = navigation.addListener('willBlur', () => setFocused(false));
    return () => {
      focus.remove();
      blur.remove();
    };
  }, [navigation]);
  return isFocused;
}
