import { useEffect, useState } from 'react';
import type { Returns } from '@/api/onReturn';
import { appState } from '@/platform/appState';
import { network } from '@/platform/network';
import { useNavigation } from './useNavigation';

/**
 * Tells what stands on this screen each time the user comes back to it, from another screen, from another app, or from
 * where there was no connection.
 */
export function useReturns(): Returns {
  const navigation = useNavigation();
  const [listeners] = useState(() => new Set<(wasAway: boolean) => void>());
  const tellAll = (wasAway: boolean) => {
    for (const tell of [...listeners]) tell(wasAway);
  };
  const [returns] = useState<Returns>({
    listen(listener) {
      // One that is given twice is told twice.
      const own = (wasAway: boolean) => listener(wasAway);
      listeners.add(own);
      return () => void listeners.delete(own);
    },
    readAgain: () => tellAll(false),
  });
  useEffect(() => {
    let wasLeft = false;
    const comeBack = () => {
      if (!wasLeft) return;
      wasLeft = false;
      tellAll(true);
    };
    const blur = navigation.addListener('willBlur', () => {
      wasLeft = true;
    });
    const focus = navigation.addListener('willFocus', comeBack);
    const stopWatching = appState.onChange((state) => {
      if (state === 'background') wasLeft = true;
      else if (navigation.isFocused()) comeBack();
    });
    let wasOffline = network.current() === 'offline';
    const stopListening = network.onChange((state) => {
      const isBack = wasOffline && state === 'online';
      wasOffline = state === 'offline';
      if (isBack && navigation.isFocused()) returns.readAgain();
    });
    return () => {
      blur.remove();
      focus.remove();
      stopWatching();
      stopListening();
    };
  }, [navigation]);
  return returns;
}
