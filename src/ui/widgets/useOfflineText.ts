import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { useIsOffline } from '@/app/useIsOffline';
import { OFFLINE_TEXT, saysOffline } from '@/services/offlineNotice';

/**
 * Whoever says that something did not load says this with it. Nothing while there is a connection. Once that is back,
 * what is missing is asked for without a press.
 */
export function useOfflineText(askAgain?: () => void): string | undefined {
  const navigation = useContext(NavigationContext);
  const isOffline = useIsOffline(askAgain);
  useEffect(
    () => (isOffline ? saysOffline(() => navigation?.isFocused() ?? true) : undefined),
    [isOffline, navigation],
  );
  return isOffline ? OFFLINE_TEXT : undefined;
}
