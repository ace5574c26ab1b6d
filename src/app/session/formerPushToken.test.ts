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

it('takes a token back after the tunnel, though the try from inside it fails only then', async () => {
  let fail = (_: Error) => {};
  played.forgetToken.mockImplementationOnce(() => new Promise((_, reject) => (fail = reject)));
  const inTunnel = deletePushToken().catch(() => 'failed');
  const after = deleteFormerPushToken();
  await vi.waitFor(() => expect(played.forgetToken).toHaveBeenCalled());
  fail(new Error('The service cannot be reached'));
  await after;
  expect(await inTunnel).toBe('failed');
  expect(played.forgetToken).toHaveBeenCalledTimes(2);
  expect(played.stored.size).toBe(0);
});
