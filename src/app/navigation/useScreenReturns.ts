import { useEffect, useRef, useState } from 'react';
import type { Returns } from '@/api/onReturn';
import { appState } from '@/platform/appState';
import { network } from '@/platform/network';
import { useNavigation } from './useNavigation';

const FOLLOW_EVERY_MS = 30_000;

/**
 * Notifies the components of this screen when the user comes back to it from another screen or app, and when the
 * connection is back. See `api/onReturn`.
 */
export function useScreenReturns(): Returns {
  const navigation = useNavigation();
  const [listeners] = useState(() => new Set<(wasAway: boolean) => void>());
  const tellAll = (wasAway: boolean) => {
    for (const tell of [...listeners]) tell(wasAway);
  };
  const isAside = useRef(false);
  /** One timer for all components that poll. */
  const followed = useRef({ count: 0, timer: undefined as ReturnType<typeof setInterval> | undefined });
  const readIfSeen = () => {
    if (!isAside.current && navigation.isFocused() && network.current() !== 'offline') tellAll(false);
  };
  const [returns] = useState<Returns>({
    listen(listener) {
      // Wrapped, so that the same function can be registered twice.
      const own = (wasAway: boolean) => listener(wasAway);
      listeners.add(own);
      return () => void listeners.delete(own);
    },
    readAgain: () => tellAll(false),
    poll() {
      const { current } = followed;
      if (current.count === 0) current.timer = setInterval(readIfSeen, FOLLOW_EVERY_MS);
      current.count += 1;
      return () => {
        current.count -= 1;
        if (current.count === 0) clearInterval(current.timer);
      };
    },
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
      isAside.current = state === 'background';
      if (isAside.current) wasLeft = true;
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
