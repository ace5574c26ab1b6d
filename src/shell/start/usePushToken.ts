import { useApolloClient } from '@apollo/client/react';
import { useEffect } from 'react';
import { UpdateFcmTokenDocument } from '@/api/documents/account.generated';
import { deleteFormerPushToken } from '@/app/session/formerPushToken';
import { FCM_TOKEN } from '@/names/storageKeys';
import { engagement } from '@/platform/engagement';
import { network } from '@/platform/network';
import { push } from '@/platform/push';
import { isAndroid } from '@/services/platformChecks';
import { retrieveData, storeData } from '@/services/storage';
import { getUserId } from '@/services/userId';

/** Registers the push token of this device for the user. It is stored only after the server has accepted it. */
export function usePushToken() {
  const client = useApolloClient();
  useEffect(() => {
    const handleToken = async (fcmToken: string) => {
      const [registeredToken, userId] = await Promise.all([retrieveData(FCM_TOKEN), getUserId()]);
      if (registeredToken === fcmToken) return;
      engagement.setPushToken(fcmToken);
      if (!userId) return;
      await client.mutate({ mutation: UpdateFcmTokenDocument, variables: { fcmToken } });
      await storeData(FCM_TOKEN, fcmToken);
    };
    const handle = (token: string) => handleToken(token).catch((error) => console.debug('push token', error));

    engagement.createDefaultChannel();
    engagement.registerForPush();
    const requestToken = () =>
      deleteFormerPushToken()
        .then(push.getToken)
        .then(handle)
        .catch(() => console.debug('error fcm'));
    const stops = [push.onTokenRefresh(handle)];
    if (isAndroid()) {
      void requestToken();
      stops.push(network.onChange((state) => state === 'online' && void requestToken()));
    }
    return () => {
      for (const stop of stops) stop();
    };
  }, [client]);
}
