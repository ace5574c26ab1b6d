import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useSyncExternalStore } from 'react';
import { useOnReturn } from '@/api/onReturn';
import { network } from '@/platform/network';
import { OFFLINE_TEXT, saysOffline } from '@/services/offlineNotice';

/**
 * Whoever says that something did not load says this with it. Nothing while there is a connection. What is
 * missing is asked for without a press once that is back, or the user is.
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
  // Whoever has stayed all the while does not see it load in vain: what has failed is asked for without a sign of it.
  useOnReturn((wasAway) => {
    if (!wasAway && !wasOffline.current) return;
    wasOffline.current = false;
    askAgain?.();
  });
  return isOffline ? OFFLINE_TEXT : undefined;
}
