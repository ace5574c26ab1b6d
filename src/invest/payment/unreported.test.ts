import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { unreported } from './unreported';

const write = vi.hoisted(() => vi.fn());
vi.mock('@/platform/store', () => ({ store: { get: async () => null, set: write } }));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it.each<[string, () => Promise<void>]>([
  ['hangs', () => new Promise(() => undefined)],
  ['fails', () => Promise.reject(new Error('The disk is full'))],
])('what the bank has confirmed is reported even if the store %s', async (_, answer) => {
  write.mockImplementation(answer);
  const noted = unreported.note('p1', { mandate: { paymentId: 'p1' } as never }).then(() => 'noted');
  noted.catch(() => undefined);
  await vi.runAllTimersAsync();
  await expect(noted).resolves.toBe('noted');
});
