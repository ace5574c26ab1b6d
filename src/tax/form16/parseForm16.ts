import { NotSent } from '@/api/failure';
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
import type { Form16ParseResult } from './form16Answer';

/** Large files travel for a while over a phone's network, and reading one takes the service some time. */
const LONGEST_MS = 300_000;

const EMPLOYERS = 'user.baseEntity.baseTaxRecord.salarySection';

/** What is being read, also for a screen that was left. */
const underWay = new Map<string, Promise<Form16ParseResult>>();
whenSessionEnds(() => underWay.clear());

/**
 * Has a document read and entered into the user's return. Fails when there is no answer about the document, and with
 * `NotSent` where it never left the phone. Whoever sends it again meanwhile waits for the same answer.
 */
export async function parseForm16({ uri, fileName }: PickedFile, password?: string): Promise<Form16ParseResult> {
  const bytes = await files.read(uri);
  const name = `${fingerprint(bytes)} ${password ?? ''}`;
  const reading = underWay.get(name) ?? read(fileName, bytes, password);
  underWay.set(name, reading);
  try {
    return await reading;
  } finally {
    if (underWay.get(name) === reading) underWay.delete(name);
  }
}

function read(name: string, bytes: Uint8Array, password?: string): Promise<Form16ParseResult> {
  // Phones may end the app meanwhile, and the service tells its answer once only.
  const task = inFlight.begin('reading', { name });
  return importData(EMPLOYERS, () => send(toBase64(bytes), password)).finally(() => inFlight.forget(task));
}

async function send(base64File: string, password?: string): Promise<Form16ParseResult> {
  if ((await whileSessionLasts(network.settled())) === 'offline') throw new NotSent('There is no connection');
  const aborter = new AbortController();
  const timer = setTimeout(() => aborter.abort(), LONGEST_MS);
  try {
    const response = await fetchWithSession(settings.FILING_FORM16_API, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ base64File, password }),
      signal: aborter.signal,
    });
    const answer = (await response.json()) as Form16ParseResult | null;
    if (answer?.pdfParsedValues || (answer && response.ok)) return answer;
    throw new Error(`No result came, but ${response.status}`);
  } finally {
    clearTimeout(timer);
  }
}
