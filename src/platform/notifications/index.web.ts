import { tappedPushes } from '@/platform/control/simulatedPushes';
import { keepRecord } from '@/platform/recorded';
import type { Notifications } from './types';

export const notifications: Notifications = {
  show: async (notification) => keepRecord('notifications', 'shown', notification),
  clear: async () => keepRecord('notifications', 'cleared', null),
  onTapped: (listener) => tappedPushes.listen(({ data }) => listener(data)),
};
