import { beforeEach, expect, it, vi } from 'vitest';
import { ENDED_DEEPLINK } from '@/names/storageKeys';
import { clearMemory, endSession } from '@/services/sessionSpan';
import { retrieveData } from '@/services/storage';
import { setUserId } from '@/services/userId';
import { keepLinkOnView, noteTapped } from './endedLink';

const played = vi.hoisted(() => ({ stored: new Map<string, string>() }));
vi.mock('@/platform/store', () => ({
  store: {
    get: async (key: string) => played.stored.get(key) ?? null,
    set: async (key: string, value: string) => void played.stored.set(key, value),
  },
}));

beforeEach(() => {
  endSession();
  played.stored.clear();
  setUserId('7');
});

it.each([
  { tappedBefore: '/nominee', tappedMeanwhile: undefined, kept: '7 /nominee' },
  { tappedBefore: '/nominee', tappedMeanwhile: '/dashboard', kept: '7 /dashboard' },
  { tappedBefore: undefined, tappedMeanwhile: '/dashboard', kept: '7 /dashboard' },
  { tappedBefore: undefined, tappedMeanwhile: undefined, kept: null },
  // Its token must not be stored.
  { tappedBefore: '/forgotPassword?data=token', tappedMeanwhile: undefined, kept: null },
])('of links tapped before and while a session ends, the last one is kept: $kept', async (tapped) => {
  if (tapped.tappedBefore) noteTapped(tapped.tappedBefore);
  const keep = await keepLinkOnView();
  endSession();
  if (tapped.tappedMeanwhile) noteTapped(tapped.tappedMeanwhile);
  clearMemory();
  await keep();
  expect(await retrieveData(ENDED_DEEPLINK)).toBe(tapped.kept);
});
