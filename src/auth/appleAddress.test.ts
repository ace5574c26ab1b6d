import { beforeEach, expect, it, vi } from 'vitest';

const stored = vi.hoisted(() => new Map<string, string>());
vi.mock('@/platform/store', () => ({
  store: {
    get: async (key: string) => stored.get(key) ?? null,
    set: async (key: string, value: string) => void stored.set(key, value),
  },
}));
const { appleAddress } = await import('./appleAddress');

beforeEach(() => stored.clear());

it('is returned only for the Apple user that it came with', async () => {
  await appleAddress({ user: 'a', email: 'asha@example.in' });
  expect(await appleAddress({ user: 'b', email: null })).toBeNull();
  await appleAddress({ user: 'b', email: 'x7@privaterelay.appleid.com' });
  await appleAddress({ user: 'b', email: 'vikram@example.in' });
  expect(await appleAddress({ user: 'a', email: null })).toBe('asha@example.in');
  expect(await appleAddress({ user: 'b', email: null })).toBe('vikram@example.in');
});

it('is not guessed from an address without its user', async () => {
  stored.set('apple_email', 'asha@example.in');
  expect(await appleAddress({ user: 'b', email: null })).toBeNull();
});
