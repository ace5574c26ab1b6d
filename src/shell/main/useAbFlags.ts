import { useApolloClient } from '@apollo/client/react';
import { useEffect } from 'react';
import { GetAbFlagsForAppDocument } from '@/api/documents/flags.generated';
import { AbTestingUtils } from '@/services/abTesting';

/** Fetches the A/B flags when the user returns to the main screen, at most every ten minutes. */
export function useAbFlags(isFocused: boolean, tab: number) {
  const client = useApolloClient();
  useEffect(() => {
    if (!isFocused) return undefined;
    const fetchFlags = async () => {
      if (!AbTestingUtils.shouldFetchAbValues()) return;
      const { data } = await client.query({ query: GetAbFlagsForAppDocument, fetchPolicy: 'network-only' });
      if (data) AbTestingUtils.updateAbResponse(data.abFlagsForApp?.abValues as Record<string, unknown> | null);
    };
    const timer = setTimeout(() => fetchFlags().catch(console.debug), 0);
    return () => clearTimeout(timer);
  }, [client, isFocused, tab]);
}
