import { FILING_UNDER_WAY } from '@/names/storageKeys';
import { network } from '@/platform/network';
import { onForget, remembered } from '@/services/remembered';
import { EfilePurpose } from './enums';
import { readFilingInfo } from './filingInfo';
import type { EriClient, EriCredentials, EriError } from './types';

/**
 * What came of handing in a return. "unknown": the answer got lost and the return does not show yet whether it was
 * filed. Say so, and never that it failed.
 */
export type Filing =
  { is: 'filed'; ackNumber: string } | { is: 'refused'; errors: EriError[] } | { is: 'failed' } | { is: 'unknown' };

const LOOK_EVERY_MS = 3000;
/** How long the user is kept waiting for a lost answer. */
const LOOKS = 20;
/** A return that is not filed by then never reached the tax office. */
const SETTLED_AFTER_MS = 5 * 60_000;

/** When a return was sent whose outcome nobody has heard yet. It outlives the app, which may end in the middle. */
const underWay = remembered(FILING_UNDER_WAY);
let running: Promise<Filing> | null = null;
/** Grows when the user leaves: what is still on its way then belongs to nobody here. */
let stay = 0;
onForget(() => {
  running = null;
  stay += 1;
});

/** The number under which the return is filed; null while it is not. */
async function filedAs(credentials: EriCredentials): Promise<string | null> {
  const { hasFiled, acknowledgmentNumber } = await readFilingInfo(credentials);
  return hasFiled ? (acknowledgmentNumber ?? '') : null;
}

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/** Asks the return itself, again and again, until it shows that it is filed or the user has waited long enough. */
async function findOut(credentials: EriCredentials, looks = LOOKS): Promise<Filing> {
  for (let look = 1; ; look += 1) {
    const ackNumber = await filedAs(credentials).catch(() => null);
    if (ackNumber !== null) return { is: 'filed', ackNumber };
    if (look === looks) return { is: 'unknown' };
    await wait(LOOK_EVERY_MS);
  }
}

/** Earlier attempts first: the one return is never sent while it may already be there. */
async function settleEarlier(credentials: EriCredentials, onChecking: () => void): Promise<Filing | null> {
  const sentAt = Number(await underWay.read());
  if (!sentAt) return null;
  if (Date.now() - sentAt < SETTLED_AFTER_MS) {
    onChecking();
    return findOut(credentials);
  }
  try {
    const ackNumber = await filedAs(credentials);
    return ackNumber === null ? null : { is: 'filed', ackNumber };
  } catch {
    return { is: 'unknown' };
  }
}

async function send(client: EriClient, credentials: EriCredentials, onChecking: () => void): Promise<Filing> {
  if ((await network.settled()) === 'offline') return { is: 'failed' };
  await underWay.write(String(Date.now()));
  const result = await client.efile(credentials, EfilePurpose.SubmitJsonViaEri).catch(() => null);
  if (result?.status && result.ackNumber) return { is: 'filed', ackNumber: result.ackNumber };
  const isRefused = result && !result.status && result.errors.every(({ type }) => type !== 'UNKNOWN_RESPONSE');
  if (!isRefused) {
    onChecking();
    return findOut(credentials);
  }
  // Whoever is refused because the return is filed already has what they want.
  const found = await findOut(credentials, 1);
  if (found.is === 'filed') return found;
  return result.errors.length ? { is: 'refused', errors: result.errors } : { is: 'failed' };
}

async function submit(client: EriClient, credentials: EriCredentials, onChecking: () => void): Promise<Filing> {
  const own = stay;
  const filing = (await settleEarlier(credentials, onChecking)) ?? (await send(client, credentials, onChecking));
  if (filing.is !== 'unknown' && own === stay) await underWay.erase();
  return filing;
}

/**
 * Hands in the return, once. Whoever asks while it is under way hears what comes of that. `onChecking` is told when the
 * answer got lost and the return itself is asked.
 */
export function submitReturn(
  client: EriClient,
  credentials: EriCredentials,
  onChecking: () => void = () => {},
): Promise<Filing> {
  if (running) return running;
  const own = submit(client, credentials, onChecking).finally(() => {
    if (running === own) running = null;
  });
  running = own;
  return own;
}
