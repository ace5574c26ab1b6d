import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useSyncExternalStore } from 'react';
import { useOnReturn } from '@/api/onReturn';
import { network } from '@/platform/network';
import { OFFLINE_TEXT, saysOffline } from '@/services/offlineNotice';

/**
 * The text that an error view shows while there is no connection; undefined while there is one. It also calls
 * `askAgain`, without a press, when the connection or the user is back.
 */
export function useOfflineText(askAgain?: () => void): string | undefined {
  const navigation = useContext(NavigationContext);
  const isOffline = useSyncExternalStore(network.onChange, network.current, network.current) === 'offline';
  useEffect(
    () => (isOffline ? saysOffline(() => navigation?.isFocused() ?? true) : undefined),
    [isOffline, navigation],
  );
  const wasOffline = useRef(false);
  if (isOffline) wasOffline.current = true;
  // If the user has stayed and was never offline, there is nothing to do: the query retries in the background, without
  // a loading state.
  useOnReturn((wasAway) => {
    if (!wasAway && !wasOffline.current) return;
    wasOffline.current = false;
    askAgain?.();
  });
  return isOffline ? OFFLINE_TEXT : undefined;
}
