import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { NotSent } from '@/api/failure';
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

it('reports a payment again after a lost answer, but not after a refusal', async () => {
  write.mockResolvedValue(undefined);
  await unreported.note('p2', { mandate: { paymentId: 'p2' } as never });
  unreported.leave('p2');
  const mutate = vi.fn().mockRejectedValueOnce(new TypeError('Failed to fetch')).mockRejectedValue(new NotSent());
  for (let run = 0; run < 3; run += 1) await unreported.report({ mutate } as never);
  expect(mutate).toHaveBeenCalledTimes(2);
});
