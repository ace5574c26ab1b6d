import { deviceControl } from '@/platform/control';
import { arrivedPushes } from '@/platform/control/playedPushes';
import type { PushService } from './types';

const isHidden = () => document.visibilityState === 'hidden';

export const push: PushService = {
  async getToken() {
    const device = await deviceControl.ready;
    if (!device) throw new Error('Nobody plays a push service here.');
    return device.pushToken;
  },
  forgetToken: async () => undefined,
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
