import { useApolloClient } from '@apollo/client/react';
import { useEffect } from 'react';
import { GetAppRatingDocument } from '@/account/documents.generated';
import { CONSECUTIVE_NUDGE_CLOSES, DEEP_SLEEP_START_TIME, PAUSE_START_TIME } from '@/names/storageKeys';
import { retrieveMultiData, storeData } from '@/services/storage';

const RATING_KEYS = [DEEP_SLEEP_START_TIME, PAUSE_START_TIME, CONSECUTIVE_NUDGE_CLOSES];

/** If the user has rated the app on another device, the rating prompt pauses from that time on here, too. */
export function useRatingSleep(token: string | null | undefined) {
  const client = useApolloClient();
  useEffect(() => {
    if (!token) return undefined;
    const check = async () => {
      if ((await retrieveMultiData(RATING_KEYS)).some(Boolean)) return;
      const { data } = await client.query({ query: GetAppRatingDocument, fetchPolicy: 'network-only' });
      const ratedAt = data?.appRating?.updatedAt;
      if (ratedAt) await storeData(DEEP_SLEEP_START_TIME, String(ratedAt));
    };
    const timer = setTimeout(() => check().catch(console.debug), 0);
    return () => clearTimeout(timer);
  }, [client, token]);
}
