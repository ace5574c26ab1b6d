import { Platform } from 'react-native';
import DeviceInfo from 'react-native-device-info';
import type { DeviceInformation } from './types';

export const device: DeviceInformation = {
  os: Platform.OS === 'ios' ? 'ios' : 'android',
  bundleId: DeviceInfo.getBundleId(),
  version: DeviceInfo.getVersion(),
  buildNumber: DeviceInfo.getBuildNumber(),
  installerPackage: DeviceInfo.getInstallerPackageNameSync(),
  osVersion: DeviceInfo.getSystemVersion(),
  brand: DeviceInfo.getBrand(),
  model: DeviceInfo.getModel(),
  uniqueId: () => DeviceInfo.getUniqueId(),
};
