import { expect, it, vi } from 'vitest';
import { limited } from './limited';

it('aborts a request that gets no response, unless the caller has passed a signal', async () => {
  vi.useFakeTimers();
  const silent = (_address: string, init?: RequestInit) =>
    new Promise<Response>((_resolve, reject) => {
      init?.signal?.addEventListener('abort', () => reject(new Error('ended')));
    });
  const ends: string[] = [];
  const ask = (name: string, init?: RequestInit) =>
    limited(silent)('https://a.example', init).catch(() => void ends.push(name));
  const own = new AbortController();
  const asked = [ask('plain'), ask('with a signal', { signal: own.signal })];
  await vi.advanceTimersByTimeAsync(60_000);
  expect(ends).toEqual(['plain']);
  own.abort();
  await Promise.all(asked);
  vi.useRealTimers();
});
