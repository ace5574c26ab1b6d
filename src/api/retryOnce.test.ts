import { expect, it, vi } from 'vitest';
import { NO_INTERNET_ERROR_HANDLED } from '@/names/constants';
import { retryOnce } from './retryOnce';

const LOST = new TypeError('Network request failed');
const OFFLINE = new Error(NO_INTERNET_ERROR_HANDLED);

it('sends again after a lost response, whose error counts if the phone is offline by then', async () => {
  const storing = (...failures: Error[]) =>
    vi.fn(async () => {
      const failure = failures.shift();
      if (failure) throw failure;
      return 'stored';
    });
  expect(await retryOnce(storing(LOST))).toBe('stored');
  await expect(retryOnce(storing(LOST, OFFLINE))).rejects.toBe(LOST);
  await expect(retryOnce(storing(OFFLINE))).rejects.toBe(OFFLINE);
});

it('does not send again if the phone has slept, since another device may have saved a newer value', async () => {
  vi.useFakeTimers();
  const store = vi.fn(async () => {
    vi.setSystemTime(Date.now() + 3_600_000);
    throw LOST;
  });
  await expect(retryOnce(store)).rejects.toBe(LOST);
  expect(store).toHaveBeenCalledTimes(1);
  vi.useRealTimers();
});
