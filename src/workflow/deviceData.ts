import type { TextStore } from '@/platform/store/types';
import { DataDictionary } from './stores';
import type { Key } from './types';

// What canvases store on the device.

const DEVICE_KEY = 'workflow_data';

export async function readDevice(storage?: Pick<TextStore, 'get'>): Promise<void> {
  const held = await storage?.get(DEVICE_KEY);
  if (held) DataDictionary.device.merge('', JSON.parse(held));
}

export async function keepOnDevice(key: Key, value: unknown, storage?: Pick<TextStore, 'set'>): Promise<void> {
  DataDictionary.device.set(key, value);
  await storage?.set(DEVICE_KEY, JSON.stringify(DataDictionary.device.entries()));
}
