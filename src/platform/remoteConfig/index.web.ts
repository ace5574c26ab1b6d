import { deviceControl } from '@/platform/control';
import { sandboxOrigin } from '@/platform/origin';
import type { RemoteConfiguration } from './types';

export const remoteConfiguration: RemoteConfiguration = {
  // The sandbox's texts may contain its own address, which differs from start to start.
  text: (name) => deviceControl.current()?.remoteConfig[name]?.replaceAll('{origin}', sandboxOrigin) ?? '',
  async refresh() {
    await deviceControl.ready;
  },
};
