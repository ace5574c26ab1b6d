import { AUTH_KEY } from '@/names/storageKeys';
import { files } from '@/platform/files';
import type { Download } from '@/platform/files/types';
import { httpFetch } from '@/platform/http';
import { isOwnHost } from './ownHost';
import { SessionEndedEvent } from './sessionEnded';
import { whileSessionLasts } from './sessionSpan';
import { retrieveData } from './storage';

const DOWNLOAD_TIMEOUT_MS = 120_000;

/**
 * Sends a request, with the session cookie only if it goes to the maker's own sites. A 401 raises `SessionEndedEvent`.
 * If the session ends before the response arrives, the promise never settles, so that the next user does not get the
 * response.
 */
async function inSession<Answer extends { status: number }>(
  address: string,
  send: (headers: Record<string, string>) => Promise<Answer>,
): Promise<Answer> {
  const sid = isOwnHost(address) ? await whileSessionLasts(retrieveData(AUTH_KEY)) : null;
  const answer = send(sid ? { Cookie: `sid=${sid}` } : {}).then((response) => {
    if (sid && response.status === 401) SessionEndedEvent.notifyChanged(sid);
    return response;
  });
  return whileSessionLasts(answer, sid);
}

export type OwnRequest = RequestInit & { headers?: Record<string, string> };

export const fetchWithSession = (address: string, init: OwnRequest = {}): Promise<Response> =>
  inSession(address, (sessionHeaders) =>
    httpFetch(address, { ...init, headers: { ...init.headers, ...sessionHeaders } }),
  );

/** Downloads one of the user's documents, with a long timeout: the server may have to create it first. */
export const downloadWithSession = (address: string): Promise<Download> =>
  inSession(address, (headers) => files.download(address, { headers, timeout: DOWNLOAD_TIMEOUT_MS }));
