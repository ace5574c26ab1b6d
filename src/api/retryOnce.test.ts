import { expect, it, vi } from 'vitest';
import { NO_INTERNET_ERROR_HANDLED } from '@/names/constants';
import { retryOnce } from './retryOnce';

const LOST = new TypeError('Network request failed');
const OFFLINE = new Error(NO_INTERNET_ERROR_HANDLED);

it('stores once more after a lost answer, and knows nothing where the connection has gone with it', async () => {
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

it('stores nothing once more that the phone has slept over: another device may have stored something newer', async () => {
  vi.useFakeTimers();
  const store = vi.fn(async () => {
    vi.setSystemTime(Date.now() + 3_600_000);
    throw LOST;
  });
  await expect(retryOnce(store)).rejects.toBe(LOST);
  expect(store).toHaveBeenCalledTimes(1);
  vi.useRealTimers();
});
