import { useEffect, useRef } from 'react';
import { backButton } from '@/platform/backButton';
import { useNavigation } from './useNavigation';

/** Asks the screen on each press of the back button while it is on top; true means that it dealt with the press. */
export function useBackButton(onBack: () => boolean) {
  const navigation = useNavigation();
  const latest = useRef(onBack);
  useEffect(() => {
    latest.current = onBack;
  });
  useEffect(() => backButton.onPress(() => navigation.isFocused() && latest.current()), [navigation]);
}
