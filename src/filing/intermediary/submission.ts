import { FILING_UNDER_WAY } from '@/names/storageKeys';
import { network } from '@/platform/network';
import { pause, whenSessionEnds, whileSessionLasts } from '@/services/sessionSpan';
import { storedValue } from '@/services/storedValue';
import { everythingStored } from '@/workflow/saveReliably';
import { EfilePurpose } from './enums';
import { readFilingInfo } from './filingInfo';
import { UNKNOWN_RESPONSE } from './readAnswers';
import type { EriClient, EriCredentials, EriError } from './types';

/**
 * Outcome of filing a return. "unknown": the answer got lost, and the return does not show yet whether it was filed;
 * never present this as a failure. "changed": the return is no longer what the user declared, so it was not sent.
 */
export type Filing =
  | { is: 'filed'; ackNumber: string }
  | { is: 'refused'; errors: EriError[] }
  | { is: 'failed' }
  | { is: 'unknown' }
  | { is: 'changed' };

interface SubmitOptions {
  /** Called when the answer got lost and the state of the return is checked. */
  onChecking?: () => void;
  /** Whether the return is still what the user declared. Checked right before it is sent. */
  isAsDeclared?: () => Promise<boolean>;
}

/** The client that files the return: the intermediary's, or the one for the tax office's site. */
type Filer = Pick<EriClient, 'efile'>;

const POLL_EVERY_MS = 3000;
/** How long the user waits for the outcome after a lost answer. */
const MAX_WAIT_MS = 60_000;
/**
 * A return that is not filed after this time never reached the tax office. This is longer than the app ever waits for
 * the intermediary: if the app was ended meanwhile, it must not send a return that is still being processed.
 */
export const SETTLED_AFTER_MS = 10 * 60_000;

/**
 * Time of the last attempt whose outcome is unknown: when it was sent, or when the app stopped waiting for the answer.
 * Stored on the device, since the app may be ended in between.
 */
const unsettledAttempt = storedValue(FILING_UNDER_WAY);
let running: Promise<Filing> | null = null;
whenSessionEnds(() => {
  running = null;
});

/** The acknowledgement number of the return; null if it is not filed. */
async function readAckNumber(credentials: EriCredentials): Promise<string | null> {
  const { hasFiled, acknowledgmentNumber } = await readFilingInfo(credentials);
  return hasFiled ? acknowledgmentNumber : null;
}

/** Polls the return until it shows that it is filed, or until the time is up. */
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
 * Checks earlier attempts from this phone, another device or the web site: a return must not be sent while it may be
 * filed already.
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
  await whileSessionLasts(everythingStored());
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
  // A refusal because the return is already filed counts as filed.
  const found = await pollOutcome(credentials, 0);
  if (found.is === 'filed') return found;
  return result.errors.length ? { is: 'refused', errors: result.errors } : { is: 'failed' };
}

async function submit(client: Filer, credentials: EriCredentials, options: Required<SubmitOptions>): Promise<Filing> {
  const earlier = await whileSessionLasts(checkEarlierAttempt(credentials, options.onChecking));
  const filing = earlier ?? (await send(client, credentials, options));
  // If this fails, the next attempt only has to check once more.
  if (filing.is !== 'unknown') await unsettledAttempt.erase().catch(console.debug);
  return filing;
}

/** Files the return once. A call while another one is running gets the outcome of that. */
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
