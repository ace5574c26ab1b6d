import { AnsweredError, NotSent } from '@/api/failure';
import { inFlight } from '@/app/inFlight/inFlight';
import { files } from '@/platform/files';
import { toBase64 } from '@/platform/files/base64';
import { network } from '@/platform/network';
import type { PickedFile } from '@/platform/pickers/types';
import { fingerprint } from '@/services/fingerprint';
import { fetchWithSession } from '@/services/ownRequest';
import { whenSessionEnds, whileSessionLasts } from '@/services/sessionSpan';
import { settings } from '@/services/settings';
import { importData } from '@/workflow/saveBlockers';
import { gatewayTimeouts } from '@/workflow/sender';
import type { Form16ParseResult } from './form16Answer';

/** Uploading a large file over a mobile network takes a while, and so does reading it. */
const TIMEOUT_MS = 300_000;

const EMPLOYERS = 'user.baseEntity.baseTaxRecord.salarySection';

/** The documents that are being read, also if the user has left the screen. */
const running = new Map<string, Promise<Form16ParseResult>>();
whenSessionEnds(() => running.clear());

/**
 * Sends a document to be read and entered into the user's return. Rejects if the response has no result, and with
 * `NotSent` if nothing was sent. If the same document is already being read, it is not sent again.
 */
export async function parseForm16({ uri, fileName }: PickedFile, password?: string): Promise<Form16ParseResult> {
  const bytes = await files.read(uri);
  const name = `${fingerprint(bytes)} ${password ?? ''}`;
  const reading = running.get(name) ?? read(fileName, bytes, password);
  running.set(name, reading);
  try {
    return await reading;
  } finally {
    if (running.get(name) === reading) running.delete(name);
  }
}

function read(name: string, bytes: Uint8Array, password?: string): Promise<Form16ParseResult> {
  // The phone may end the app meanwhile, and the service returns its result only once. The next start then tells the
  // user about the interrupted upload.
  const task = inFlight.begin('reading', { name });
  return importData(EMPLOYERS, () => send(toBase64(bytes), password)).finally(() => inFlight.forget(task));
}

async function send(base64File: string, password?: string): Promise<Form16ParseResult> {
  if ((await whileSessionLasts(network.settled())) === 'offline') throw new NotSent('There is no connection');
  const aborter = new AbortController();
  const timer = setTimeout(() => aborter.abort(), TIMEOUT_MS);
  try {
    const response = await fetchWithSession(settings.FILING_FORM16_API, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ base64File, password }),
      signal: aborter.signal,
    });
    const answer = (await response.json().catch(() => null)) as Form16ParseResult | null;
    if (answer?.pdfParsedValues || (answer && response.ok)) return answer;
    const isAnswered = !response.ok && !gatewayTimeouts.includes(response.status);
    throw new (isAnswered ? AnsweredError : Error)(`No result came, but ${response.status}`);
  } finally {
    clearTimeout(timer);
  }
}
