import { useEffect, useRef, useState } from 'react';
import type { ScreenRefetch } from '@/api/onReturn';
import { appState } from '@/platform/appState';
import { network } from '@/platform/network';
import { useNavigation } from './useNavigation';

const POLL_EVERY_MS = 30_000;

/**
 * Notifies the components of this screen when the user comes back to it from another screen or app, when the connection
 * is back, and regularly while one of them polls. See `api/onReturn`.
 */
export function useScreenRefetch(): ScreenRefetch {
  const navigation = useNavigation();
  const [listeners] = useState(() => new Set<(wasAway: boolean) => void>());
  const notifyAll = (wasAway: boolean) => {
    for (const tell of [...listeners]) tell(wasAway);
  };
  const isInBackground = useRef(false);
  /** One timer for all components that poll. */
  const polling = useRef({ count: 0, timer: undefined as ReturnType<typeof setInterval> | undefined });
  const refetchIfVisible = () => {
    if (!isInBackground.current && navigation.isFocused() && network.current() !== 'offline') notifyAll(false);
  };
  const [screenRefetch] = useState<ScreenRefetch>({
    listen(listener) {
      // Wrapped, so that the same function can be registered twice.
      const own = (wasAway: boolean) => listener(wasAway);
      listeners.add(own);
      return () => void listeners.delete(own);
    },
    refetch: () => notifyAll(false),
    poll() {
      const { current } = polling;
      if (current.count === 0) current.timer = setInterval(refetchIfVisible, POLL_EVERY_MS);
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
      notifyAll(true);
    };
    const blur = navigation.addListener('willBlur', () => {
      wasLeft = true;
    });
    const focus = navigation.addListener('willFocus', comeBack);
    const stopWatching = appState.onChange((state) => {
      isInBackground.current = state === 'background';
      if (isInBackground.current) wasLeft = true;
      else if (navigation.isFocused()) comeBack();
    });
    let wasOffline = network.current() === 'offline';
    const stopListening = network.onChange((state) => {
      const isBack = wasOffline && state === 'online';
      wasOffline = state === 'offline';
      if (isBack && navigation.isFocused()) screenRefetch.refetch();
    });
    return () => {
      blur.remove();
      focus.remove();
      stopWatching();
      stopListening();
    };
  }, [navigation]);
  return screenRefetch;
}
