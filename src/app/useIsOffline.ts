import { useEffect, useRef, useSyncExternalStore } from 'react';
import { network } from '@/platform/network';

/** Once the connection is back, what did not load is asked for without a press. */
export function useIsOffline(whenBack?: () => void): boolean {
  const isOffline = useSyncExternalStore(network.onChange, network.current, network.current) === 'offline';
  const wasOffline = useRef(isOffline);
  useEffect(() => {
    if (wasOffline.current && !isOffline) whenBack?.();
    wasOffline.current = isOffline;
  }, [isOffline]);
  return isOffline;
}
