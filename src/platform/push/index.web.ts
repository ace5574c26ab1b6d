import { deviceControl } from '@/platform/control';
import { arrivedPushes } from '@/platform/control/simulatedPushes';
import { keepRecord } from '@/platform/recorded';
import type { PushService } from './types';

const isHidden = () => document.visibilityState === 'hidden';

export const push: PushService = {
  async getToken() {
    const device = await deviceControl.ready;
    if (!device) throw new Error('No push service is simulated here.');
    return device.pushToken;
  },
  async forgetToken() {
    if (deviceControl.current()?.online === false) throw new Error('The push service is out of reach.');
    keepRecord('push', 'token forgotten', null);
  },
  onTokenRefresh: (listener) => deviceControl.onCommand('device', ({ device }) => listener(device.pushToken)),
  onMessage: (listener) =>
    arrivedPushes.listen((message) => {
      if (!isHidden()) listener(message);
    }),
  setBackgroundMessageHandler(handler) {
    arrivedPushes.listen((message) => {
      if (isHidden()) void handler(message);
    });
  },
};
