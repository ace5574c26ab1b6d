import { useApolloClient } from '@apollo/client/react';
import { useEffect } from 'react';
import { GetAppRatingDocument } from '@/account/documents.generated';
import { CONSECUTIVE_NUDGE_CLOSES, DEEP_SLEEP_START_TIME, PAUSE_START_TIME } from '@/names/storageKeys';
import { retrieveMultiData, storeData } from '@/services/storage';

const KNOWN_HERE = [DEEP_SLEEP_START_TIME, PAUSE_START_TIME, CONSECUTIVE_NUDGE_CLOSES];

/** On a new device the rating prompt sleeps from the time at which the user last rated the app elsewhere. */
export function useRatingSleep(token: string | null | undefined) {
  const client = useApolloClient();
  useEffect(() => {
    if (!token) return undefined;
    const check = async () => {
      if ((await retrieveMultiData(KNOWN_HERE)).some(Boolean)) return;
      const { data } = await client.query({ query: GetAppRatingDocument, fetchPolicy: 'network-only' });
      const ratedAt = data?.appRating?.updatedAt;
      if (ratedAt) await storeData(DEEP_SLEEP_START_TIME, ratedAt);
    };
    const timer = setTimeout(() => check().catch(console.debug), 0);
    return () => clearTimeout(timer);
  }, [client, token]);
}
