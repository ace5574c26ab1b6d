import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useSyncExternalStore } from 'react';
import { network } from '@/platform/network';
import { OFFLINE_TEXT, saysOffline } from '@/services/offlineNotice';

/**
 * Whoever says that something did not load says this with it. Nothing while there is a connection. Once that is back,
 * what is missing is asked for without a press.
 */
export function useOfflineText(askAgain?: () => void): string | undefined {
  const navigation = useContext(NavigationContext);
  const isOffline = useSyncExternalStore(network.onChange, network.current, network.current) === 'offline';
  useEffect(
    () => (isOffline ? saysOffline(() => navigation?.isFocused() ?? true) : undefined),
    [isOffline, navigation],
  );
  const wasOffline = useRef(isOffline);
  useEffect(() => {
    if (wasOffline.current && !isOffline) askAgain?.();
    wasOffline.current = isOffline;
  }, [isOffline]);
  return isOffline ? OFFLINE_TEXT : undefined;
}
