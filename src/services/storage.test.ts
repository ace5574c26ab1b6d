import { expect, it, vi } from 'vitest';
import { FUND_PAGE_DEEPLINK, TAPPED_DEEPLINK } from '@/names/storageKeys';
import { memoryStore } from '@/platform/store/memoryStore';
import { openAfterSignIn } from './afterSignIn';
import { EncryptedStorageUtils, removeAll, retrieveData, retrieveMultiData, storeMultiData } from './storage';

const device = vi.hoisted(() => ({ record: {} as Record<string, string>, writes: 0 }));

vi.mock('@/platform/store', () => ({
  store: memoryStore({
    load: async () => device.record,
    save: async (record) => {
      device.writes += 1;
      device.record = record;
    },
    erase: async () => undefined,
  }),
}));

it('keeps the Apple address when a user signs out, and never leaves the device without it', async () => {
  await storeMultiData([
    ['apple_email', 'a@b.in'],
    ['auth_key', 's1'],
    ['CART', '{}'],
  ]);
  device.writes = 0;
  await removeAll();
  expect(device).toEqual({ record: { apple_email: 'a@b.in' }, writes: 1 });
  expect(await retrieveData('auth_key')).toBeNull();
  await EncryptedStorageUtils.clearStorage();
  expect(await retrieveMultiData(['apple_email', 'auth_key'])).toEqual([null, null]);
});

it('keeps for the sign-in only what the visitor has asked for last', async () => {
  await openAfterSignIn(TAPPED_DEEPLINK, '/profile');
  await openAfterSignIn(FUND_PAGE_DEEPLINK, '/fund/648');
  expect(await retrieveMultiData([TAPPED_DEEPLINK, FUND_PAGE_DEEPLINK])).toEqual(['', '/fund/648']);
});
