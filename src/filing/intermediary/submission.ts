import { FILING_UNDER_WAY } from '@/names/storageKeys';
import { network } from '@/platform/network';
import { pause, whileSessionLasts } from '@/services/sessionSpan';
import { onSignOut, storedValue } from '@/services/storedValue';
import { whenNothingComesLate } from '@/workflow/lateSaves';
import { EfilePurpose } from './enums';
import { readFilingInfo } from './filingInfo';
import { UNKNOWN_RESPONSE } from './readAnswers';
import type { EriClient, EriCredentials, EriError } from './types';

/**
 * What came of handing in a return. "unknown": the answer got lost and the return does not show yet whether it was
 * filed. Say so, and never that it failed. "changed": it is no longer what the user has declared, and was not sent.
 */
export type Filing =
  | { is: 'filed'; ackNumber: string }
  | { is: 'refused'; errors: EriError[] }
  | { is: 'failed' }
  | { is: 'unknown' }
  | { is: 'changed' };

interface SubmitOptions {
  /** Told when the answer got lost and the return itself is asked. */
  onChecking?: () => void;
  /** Whether the return still is what the user has declared. Asked last before it goes out. */
  isAsDeclared?: () => Promise<boolean>;
}

/** Whoever hands in the return. */
type Filer = Pick<EriClient, 'efile'>;

const POLL_EVERY_MS = 3000;
/** How long the user is kept waiting for a lost answer, however slow the network is. */
const MAX_WAIT_MS = 60_000;
/**
 * A return that is not filed by then never reached the tax office. Longer than the intermediary is ever waited for: an
 * app that ended meanwhile must not send what is still being worked on.
 */
export const SETTLED_AFTER_MS = 10 * 60_000;

/**
 * When a return whose outcome nobody knows was last heard of: sent, or given up. It outlives the app, which may end in
 * the middle.
 */
const unsettledAttempt = storedValue(FILING_UNDER_WAY);
let running: Promise<Filing> | null = null;
onSignOut(() => {
  running = null;
});

/** The number under which the return is filed; null while it is not. */
async function readAckNumber(credentials: EriCredentials): Promise<string | null> {
  const { hasFiled, acknowledgmentNumber } = await readFilingInfo(credentials);
  return hasFiled ? (acknowledgmentNumber ?? '') : null;
}

/** Asks the return itself, again and again, until it shows that it is filed or the user has waited long enough. */
async function pollOutcome(credentials: EriCredentials, maxWait = MAX_WAIT_MS): Promise<Filing> {
  const until = Date.now() + maxWait;
  for (;;) {
    const ackNumber = await readAckNumber(credentials).catch(() => null);
    if (ackNumber !== null) return { is: 'filed', ackNumber };
    if (Date.now() >= until) return { is: 'unknown' };
    await pause(POLL_EVERY_MS);
  }
}

/**
 * Earlier attempts first, from here, from another phone or from the web site: the one return is never sent while it may
 * already be there.
 */
async function checkEarlierAttempt(credentials: EriCredentials, onChecking: () => void): Promise<Filing | null> {
  const attemptedAt = Number(await unsettledAttempt.read());
  if (attemptedAt && Date.now() - attemptedAt < SETTLED_AFTER_MS) {
    onChecking();
    return pollOutcome(credentials);
  }
  try {
    const ackNumber = await readAckNumber(credentials);
    return ackNumber === null ? null : { is: 'filed', ackNumber };
  } catch {
    return attemptedAt ? { is: 'unknown' } : null;
  }
}

async function send(
  client: Filer,
  credentials: EriCredentials,
  { onChecking, isAsDeclared }: Required<SubmitOptions>,
): Promise<Filing> {
  if ((await whileSessionLasts(network.settled())) === 'offline') return { is: 'failed' };
  await whileSessionLasts(whenNothingComesLate());
  if (!(await whileSessionLasts(isAsDeclared()))) return { is: 'changed' };
  await whileSessionLasts(unsettledAttempt.write(String(Date.now())));
  const filing = client.efile(credentials, EfilePurpose.SubmitJsonViaEri).catch(() => null);
  const result = await whileSessionLasts(filing);
  if (result?.status && result.ackNumber) return { is: 'filed', ackNumber: result.ackNumber };
  const isRefused = result && !result.status && result.errors.every(({ type }) => type !== UNKNOWN_RESPONSE);
  if (!isRefused) {
    await unsettledAttempt.write(String(Date.now())).catch(console.debug);
    onChecking();
    return pollOutcome(credentials);
  }
  // Whoever is refused because the return is filed already has what they want.
  const found = await pollOutcome(credentials, 0);
  if (found.is === 'filed') return found;
  return result.errors.length ? { is: 'refused', errors: result.errors } : { is: 'failed' };
}

async function submit(client: Filer, credentials: EriCredentials, options: Required<SubmitOptions>): Promise<Filing> {
  const earlier = await whileSessionLasts(checkEarlierAttempt(credentials, options.onChecking));
  const filing = earlier ?? (await send(client, credentials, options));
  // A note that stays costs one more question next time; it changes nothing about this return.
  if (filing.is !== 'unknown') await unsettledAttempt.erase().catch(console.debug);
  return filing;
}

/** Hands in the return, once. Whoever asks while it is under way hears what comes of that. */
export function submitReturn(
  client: Filer,
  credentials: EriCredentials,
  { onChecking = () => {}, isAsDeclared = async () => true }: SubmitOptions = {},
): Promise<Filing> {
  if (running) return running;
  const current = submit(client, credentials, { onChecking, isAsDeclared }).finally(() => {
    if (running === current) running = null;
  });
  running = current;
  return current;
}
