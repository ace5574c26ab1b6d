import { deviceControl } from '@/platform/control';
import type { DeviceInformation } from './types';

const DEVICE_ID = 'device-id';

export const device: DeviceInformation = {
  get os() {
    return deviceControl.current()?.os ?? 'android';
  },
  get bundleId() {
    return deviceControl.current()?.bundleId ?? 'in.vontra.app';
  },
  version: '1.0.0',
  buildNumber: '1',
  installerPackage: 'browser',
  osVersion: '15',
  brand: 'Vontra',
  model: 'Browser',
  async uniqueId() {
    const stored = localStorage.getItem(DEVICE_ID);
    if (stored) return stored;
    const fresh = crypto.randomUUID();
    localStorage.setItem(DEVICE_ID, fresh);
    return fresh;
  },
};
