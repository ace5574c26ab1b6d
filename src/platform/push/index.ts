import * as messaging from '@react-native-firebase/messaging';
import { quietly } from '@/platform/recorded/quietly';
import type { PushMessage, PushService } from './types';

const call = <T>(run: () => T) => quietly('The push service', run);
const nothing = () => undefined;
const toMessage = ({ data }: messaging.RemoteMessage) => ({ data }) as PushMessage;

export const push: PushService = {
  getToken: async () => messaging.getToken(messaging.getMessaging()),
  forgetToken: async () => call(() => messaging.deleteToken(messaging.getMessaging())),
  onTokenRefresh: (listener) => call(() => messaging.onTokenRefresh(messaging.getMessaging(), listener)) ?? nothing,
  onMessage: (listener) =>
    call(() => messaging.onMessage(messaging.getMessaging(), async (message) => listener(toMessage(message)))) ??
    nothing,
  setBackgroundMessageHandler: (handler) =>
    call(() =>
      messaging.setBackgroundMessageHandler(messaging.getMessaging(), (message) => handler(toMessage(message))),
    ),
};
