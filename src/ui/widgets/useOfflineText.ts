import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useSyncExternalStore } from 'react';
import { network } from '@/platform/network';
import { OFFLINE_TEXT, saysOffline } from '@/services/offlineNotice';

/** Whoever says that something did not load says this with it. Nothing while there is a connection. */
export function useOfflineText(): string | undefined {
  const navigation = useContext(NavigationContext);
  const isOffline = useSyncExternalStore(network.onChange, network.current, network.current) === 'offline';
  useEffect(
    () => (isOffline ? saysOffline(() => navigation?.isFocused() ?? true) : undefined),
    [isOffline, navigation],
  );
  return isOffline ? OFFLINE_TEXT : undefined;
}
