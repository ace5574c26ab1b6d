import { useLayoutEffect, useRef } from 'react';
import { backButton } from '@/platform/backButton';
import { useNavigation } from './useNavigation';

/**
 * Calls `onBack` when Android's back button is pressed while the screen is visible. Return true if the press was
 * handled. Subscribes in a layout effect, so that a press during the first frame is not missed.
 */
export function useBackButton(onBack: () => boolean) {
  const navigation = useNavigation();
  const latest = useRef(onBack);
  useLayoutEffect(() => {
    latest.current = onBack;
  });
  useLayoutEffect(() => backButton.onPress(() => navigation.isFocused() && latest.current()), [navigation]);
}
