import * as Application from 'expo-application';
import * as Crypto from 'expo-crypto';
import { brand, modelName } from 'expo-device';
import { Platform } from 'react-native';
import { store } from '@/platform/store';
import type { DeviceInformation } from './types';

const DEVICE_ID = 'device_id';

export const device: DeviceInformation = {
  os: Platform.OS === 'ios' ? 'ios' : 'android',
  bundleId: Application.applicationId ?? '',
  version: Application.nativeApplicationVersion ?? '',
  buildNumber: Application.nativeBuildVersion ?? '',
  installerPackage: '',
  osVersion: String(Platform.Version),
  brand: brand ?? '',
  model: modelName ?? '',
  async uniqueId() {
    if (Platform.OS === 'android') return Application.getAndroidId();
    const vendorId = await Application.getIosIdForVendorAsync();
    if (vendorId) return vendorId;
    const stored = await store.get(DEVICE_ID);
    if (stored) return stored;
    const fresh = Crypto.randomUUID();
    await store.set(DEVICE_ID, fresh);
    return fresh;
  },
};
