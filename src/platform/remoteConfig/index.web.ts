import { deviceControl } from '@/platform/control';
import type { RemoteConfiguration } from './types';

export const remoteConfiguration: RemoteConfiguration = {
  text: (name) => deviceControl.current()?.remoteConfig[name] ?? '',
  async refresh() {
    await deviceControl.ready;
  },
};
