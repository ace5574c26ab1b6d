import { AUTH_KEY } from '@/names/storageKeys';
import { files } from '@/platform/files';
import type { Download } from '@/platform/files/types';
import { httpFetch } from '@/platform/http';
import { isOwnHost } from './ownHost';
import { SessionEndedEvent } from './sessionEnded';
import { whileSessionLasts } from './sessionSpan';
import { retrieveData } from './storage';

const LONGEST_WRITING_MS = 120_000;

/**
 * Sends something in the user's session to the maker's own sites, without it to any other, and notices its end. An
 * answer to a session that has ended is kept from everybody.
 */
async function inSession<Answer extends { status: number }>(
  address: string,
  send: (headers: Record<string, string>) => Promise<Answer>,
): Promise<Answer> {
  const sid = isOwnHost(address) ? await whileSessionLasts(retrieveData(AUTH_KEY)) : null;
  const answer = send(sid ? { Cookie: `sid=${sid}` } : {}).then((given) => {
    if (sid && given.status === 401) SessionEndedEvent.notifyChanged(sid);
    return given;
  });
  return whileSessionLasts(answer, sid);
}

export type OwnRequest = RequestInit & { headers?: Record<string, string> };

export const fetchWithSession = (address: string, init: OwnRequest = {}): Promise<Response> =>
  inSession(address, (own) => httpFetch(address, { ...init, headers: { ...init.headers, ...own } }));

/** One of the user's documents, which the server may have to write first. */
export const downloadWithSession = (address: string): Promise<Download> =>
  inSession(address, (headers) => files.download(address, { headers, timeout: LONGEST_WRITING_MS }));
