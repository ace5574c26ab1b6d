import { useEffect, useState } from 'react';
import { useNavigation } from './useNavigation';

/** False from the moment in which another screen begins to cover this one until it begins to come back. */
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
