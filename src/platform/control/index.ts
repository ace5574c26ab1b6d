import type { DeviceControlChannel } from './types';

export const deviceControl: DeviceControlChannel = {
  ready: Promise.resolve(null),
  current: () => null,
  onCommand: () => () => undefined,
};
