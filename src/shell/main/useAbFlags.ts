import { useApolloClient } from '@apollo/client/react';
import { useEffect } from 'react';
import { GetAbFlagsForAppDocument } from '@/api/documents/flags.generated';
import { useOnReturn } from '@/api/onReturn';
import { network } from '@/platform/network';
import { AbTestingUtils } from '@/services/abTesting';

/** Fetches the A/B flags when the user returns to the main screen, at most every ten minutes. */
export function useAbFlags(isFocused: boolean, tab: number) {
  const client = useApolloClient();
  const fetchFlags = async () => {
    // While the phone is offline nothing is sent, so that does not count as a fetch.
    if ((await network.settled()) === 'offline' || !AbTestingUtils.shouldFetchAbValues()) return;
    const { data } = await client.query({ query: GetAbFlagsForAppDocument, fetchPolicy: 'network-only' });
    if (data) AbTestingUtils.updateAbResponse(data.abFlagsForApp?.abValues as Record<string, unknown> | null);
  };
  useEffect(() => {
    if (!isFocused) return undefined;
    const timer = setTimeout(() => fetchFlags().catch(console.debug), 0);
    return () => clearTimeout(timer);
  }, [client, isFocused, tab]);
  // Also once the connection is back.
  useOnReturn(fetchFlags);
}
