import { expect, it, vi } from 'vitest';
import { deleteFormerPushToken, deletePushToken } from './formerPushToken';

const played = vi.hoisted(() => ({ stored: new Map<string, string>(), forgetToken: vi.fn() }));
vi.mock('@/platform/push', () => ({ push: { forgetToken: played.forgetToken } }));
vi.mock('@/platform/store', () => ({
  store: {
    get: async (key: string) => played.stored.get(key) ?? null,
    set: async (key: string, value: string) => void played.stored.set(key, value),
    remove: async (key: string) => void played.stored.delete(key),
  },
}));

it('deletes the token once online, even if the deletion that was started offline is still running and then fails', async () => {
  let fail = (_: Error) => {};
  played.forgetToken.mockImplementationOnce(() => new Promise((_, reject) => (fail = reject)));
  const whileOffline = deletePushToken().catch(() => 'failed');
  const onceOnline = deleteFormerPushToken();
  await vi.waitFor(() => expect(played.forgetToken).toHaveBeenCalled());
  fail(new Error('The service cannot be reached'));
  await onceOnline;
  expect(await whileOffline).toBe('failed');
  expect(played.forgetToken).toHaveBeenCalledTimes(2);
  expect(played.stored.size).toBe(0);
});
