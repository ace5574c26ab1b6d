import { expect, it, vi } from 'vitest';
import { clearMemory } from '@/services/sessionSpan';
import { ProfileSettingsUtils } from './profileSettings';

vi.mock('@/platform/store', () => ({ store: { get: async () => null, set: async () => true } }));

it('does not tell the next user that the app lock of the last one is on', async () => {
  await ProfileSettingsUtils.setIsAppLockEnabled(true);
  expect(await ProfileSettingsUtils.getIsAppLockEnabled()).toBe(true);
  clearMemory();
  expect(await ProfileSettingsUtils.getIsAppLockEnabled()).toBe(false);
});
