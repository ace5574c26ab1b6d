import { expect, it, vi } from 'vitest';
import { fingerprint } from '@/services/fingerprint';
import { clearMemory } from '@/services/sessionSpan';
import { sentImports } from './sentImports';

const stored = vi.hoisted(() => new Map<string, string>());
vi.mock('@/platform/store', () => ({
  store: {
    get: async (key: string) => stored.get(key) ?? null,
    set: async (key: string, value: string) => void stored.set(key, value),
  },
}));

it('tells for each request whether its import has started, although others were sent at the same time', async () => {
  // Two requests at the same time, while the history contains an older import.
  await Promise.all([sentImports.note('first', ['old']), sentImports.note('second', ['old'])]);
  clearMemory();
  const started = async (...listed: string[]) =>
    Promise.all(['first', 'second', 'third'].map((key) => sentImports.hasStarted(key, listed)));
  expect(await started('old')).toEqual([false, false, false]);
  expect(await started('old', 'new')).toEqual([true, true, false]);

  // The new import belongs to the second request, so it says nothing about the first one.
  await sentImports.settle('second', ['old', 'new']);
  expect(await started('old', 'new')).toEqual([false, false, false]);
  expect(await started('old', 'new', 'newer')).toEqual([true, false, false]);
});

it('remembers a request for a day, after which the same one is meant again', async () => {
  const asked = Date.now();
  await sentImports.note('slow', []);
  const startedAfter = (hours: number) => {
    vi.setSystemTime(asked + hours * 3_600_000);
    return sentImports.hasStarted('slow', ['new']);
  };
  expect([await startedAfter(23), await startedAfter(25)]).toEqual([true, false]);
  vi.useRealTimers();
});

it('files that differ in a single byte have different fingerprints', () => {
  const file = new Uint8Array(5000).map((_, place) => place % 251);
  const prints = [0, 1, 2500, 4999].map((place) => fingerprint(file.with(place, 252)));
  expect(new Set([fingerprint(file), fingerprint(file.slice(1)), ...prints]).size).toBe(6);
  expect(fingerprint(file.slice())).toBe(fingerprint(file));
});
