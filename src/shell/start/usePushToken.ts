import { useApolloClient } from '@apollo/client/react';
import { useEffect } from 'react';
import { UpdateFcmTokenDocument } from '@/api/documents/account.generated';
import { giveBackFormerPushToken } from '@/app/session/formerPushToken';
import { FCM_TOKEN } from '@/names/storageKeys';
import { engagement } from '@/platform/engagement';
import { network } from '@/platform/network';
import { push } from '@/platform/push';
import { isAndroid } from '@/services/platformChecks';
import { retrieveData, storeData } from '@/services/storage';
import { getUserId } from '@/services/userId';

/** Tells the server where pushes for this user go. A token counts as known once the server has accepted that very one. */
export function usePushToken() {
  const client = useApolloClient();
  useEffect(() => {
    const handleToken = async (fcmToken: string) => {
      const [known, userId] = await Promise.all([retrieveData(FCM_TOKEN), getUserId()]);
      if (known === fcmToken) return;
      engagement.setPushToken(fcmToken);
      if (!userId) return;
      await client.mutate({ mutation: UpdateFcmTokenDocument, variables: { fcmToken } });
      await storeData(FCM_TOKEN, fcmToken);
    };
    const take = (token: string) => handleToken(token).catch((error) => console.debug('push token', error));

    engagement.createDefaultChannel();
    engagement.registerForPush();
    const ask = () =>
      giveBackFormerPushToken()
        .then(push.getToken)
        .then(take)
        .catch(() => console.debug('error fcm'));
    const stops = [push.onTokenRefresh(take)];
    if (isAndroid()) {
      void ask();
      stops.push(network.onChange((state) => state === 'online' && void ask()));
    }
    return () => {
      for (const stop of stops) stop();
    };
  }, [client]);
}
