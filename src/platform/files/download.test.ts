import { expect, it, vi } from 'vitest';
import { download } from './download';

it('rejects if the server stops in the middle of its answer', async () => {
  vi.stubGlobal('fetch', async (_address: string, { signal }: RequestInit) => {
    const stalled = new ReadableStream({
      start(body) {
        body.enqueue(new Uint8Array(600));
        signal?.addEventListener('abort', () => body.error(signal.reason));
      },
    });
    return new Response(stalled);
  });
  await expect(download('https://a.example/report', { timeout: 20 })).rejects.toThrow();
});
