import { httpFetch } from '@/platform/http';
import type { Download, DownloadOptions } from './types';

/** Resolves with the response whatever its status: the caller decides what an error status means. */
export async function download(address: string, { headers, timeout }: DownloadOptions = {}): Promise<Download> {
  const aborter = new AbortController();
  const timer = timeout ? setTimeout(() => aborter.abort(), timeout) : undefined;
  try {
    const answer = await httpFetch(address, { headers, signal: aborter.signal });
    clearTimeout(timer);
    return { status: answer.status, bytes: new Uint8Array(await answer.arrayBuffer()) };
  } finally {
    clearTimeout(timer);
  }
}
