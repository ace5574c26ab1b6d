import { expect, it, vi } from 'vitest';
import { fingerprint } from '@/services/fingerprint';
import { resetOnSignOut } from '@/services/storedValue';
import { sentImports } from './sentImports';

const stored = vi.hoisted(() => new Map<string, string>());
vi.mock('@/platform/store', () => ({
  store: {
    get: async (key: string) => stored.get(key) ?? null,
    set: async (key: string, value: string) => void stored.set(key, value),
  },
}));

it('knows for each statement whether it has arrived, whichever others were sent since', async () => {
  // Both at once, with an import of before in the list.
  await Promise.all([sentImports.note('first', ['old']), sentImports.note('second', ['old'])]);
  await resetOnSignOut();
  const arrived = async (...listed: string[]) =>
    Promise.all(['first', 'second', 'third'].map((what) => sentImports.hasArrived(what, listed)));
  expect(await arrived('old')).toEqual([false, false, false]);
  expect(await arrived('old', 'new')).toEqual([true, true, false]);

  // The new one was the second statement: of the first nobody knows more than before.
  await sentImports.settle('second', ['old', 'new']);
  expect(await arrived('old', 'new')).toEqual([false, false, false]);
  expect(await arrived('old', 'new', 'newer')).toEqual([true, false, false]);
});

it('tells files apart that differ in one place', () => {
  const file = new Uint8Array(5000).map((_, place) => place % 251);
  const prints = [0, 1, 2500, 4999].map((place) => fingerprint(file.with(place, 252)));
  expect(new Set([fingerprint(file), fingerprint(file.slice(1)), ...prints]).size).toBe(6);
  expect(fingerprint(file.slice())).toBe(fingerprint(file));
});
