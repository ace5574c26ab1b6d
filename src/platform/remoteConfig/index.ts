import { fetchAndActivate, getRemoteConfig, getString } from '@react-native-firebase/remote-config';
import { quietly } from '@/platform/recorded/quietly';
import type { RemoteConfiguration } from './types';

export const remoteConfiguration: RemoteConfiguration = {
  text: (name) => quietly('Remote configuration', () => getString(getRemoteConfig(), name)) ?? '',
  async refresh(minimumIntervalMs) {
    const service = getRemoteConfig();
    service.settings = { ...service.settings, minimumFetchIntervalMillis: minimumIntervalMs };
    await fetchAndActivate(service);
  },
};
