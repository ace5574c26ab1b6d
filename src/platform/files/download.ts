import { httpFetch } from '@/platform/http';
import type { Download, DownloadOptions } from './types';

/** Resolves with the response whatever its status: the caller decides what an error status means. */
export async function download(address: string, { headers, timeout }: DownloadOptions = {}): Promise<Download> {
  const aborter = new AbortController();
  const inTime = <Answer>(step: Promise<Answer>): Promise<Answer> => {
    const timer = timeout ? setTimeout(() => aborter.abort(), timeout) : undefined;
    return step.finally(() => clearTimeout(timer));
  };
  const answer = await inTime(httpFetch(address, { headers, signal: aborter.signal }));
  // When the connection breaks, Expo 57 takes what has come for the whole response on Android, except in a clone.
  return { status: answer.status, bytes: new Uint8Array(await inTime(answer.clone().arrayBuffer())) };
}
