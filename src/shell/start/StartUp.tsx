import { useIncomingLinks } from './useIncomingLinks';
import { usePushToken } from './usePushToken';
import { useRemoteConfig } from './useRemoteConfig';

/** What the app does each time it starts, or starts anew with another session. Draws nothing. */
export function StartUp() {
  useIncomingLinks();
  usePushToken();
  useRemoteConfig();
  return null;
}
