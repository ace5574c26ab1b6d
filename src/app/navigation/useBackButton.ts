import { useLayoutEffect, useRef } from 'react';
import { backButton } from '@/platform/backButton';
import { useNavigation } from './useNavigation';

/**
 * Asks the screen on each press of the back button while it is on top; true means that it dealt with the press.
 * It is asked from its first frame on: who goes back at once must not get past it.
 */
export function useBackButton(onBack: () => boolean) {
  const navigation = useNavigation();
  const latest = useRef(onBack);
  useLayoutEffect(() => {
    latest.current = onBack;
  });
  useLayoutEffect(() => backButton.onPress(() => navigation.isFocused() && latest.current()), [navigation]);
}
