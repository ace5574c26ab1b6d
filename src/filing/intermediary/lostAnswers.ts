import { type InFlightTask, inFlight } from '@/app/inFlight/inFlight';
import { needsNoMessage } from '@/app/sending/outcome';
import { sendOnce } from '@/app/sending/sendOnce';
import { NO_INTERNET_ERROR_HANDLED } from '@/names/constants';
import { OutcomeUnknown, SentAgain } from './client';
import { type FilingInfo, readFilingInfo } from './filingInfo';
import { UNKNOWN_RESPONSE } from './readAnswers';
import type { EriCredentials, EriResult } from './types';

interface Change {
  /** Name of the change. Pages that offer the same change use the same name. */
  name: string;
  send: () => Promise<EriResult>;
  /** Reads from the return whether the change was carried out; undefined if it was not. */
  found: (info: FilingInfo) => Partial<EriResult> | undefined;
  /** The change may have been carried out although `found` sees no difference: the return had the same data before. */
  mayLeaveNoTrace?: boolean;
}

/**
 * Sends a change to the intermediary once. A second press, also on another page or with another code, gets the result of
 * the first, unless that is refused: then the second one is sent, and speaks for both. After a lost answer the return is
 * polled for as long as the intermediary may still be working on the change.
 */
export async function changeOnce(credentials: EriCredentials, change: Change): Promise<EriResult> {
  const { name, send, found, mayLeaveNoTrace } = change;
  let refusal: EriResult | undefined;
  const findResult = async () => {
    const result = found(await readFilingInfo(credentials));
    return result && { status: true, errors: [], ...result };
  };
  const outcome = await sendOnce<EriResult>({
    name,
    findResult,
    async send() {
      const result = await send();
      if (result.status) return result;
      // An unreadable answer counts as a lost one.
      if (result.errors.some(({ type }) => type === UNKNOWN_RESPONSE)) throw new Error('The answer is not readable');
      refusal = result;
      return null;
    },
  });
  if (outcome.is === 'done') return outcome.answer;
  if (outcome.is === 'unknown') throw new OutcomeUnknown();
  if (outcome.is === 'dropped') throw new SentAgain();
  if (needsNoMessage(outcome)) throw new Error(NO_INTERNET_ERROR_HANDLED);
  // An earlier press or another device may have made the change. Then the refusal does not matter.
  const result = (await findResult().catch(() => undefined)) ?? refusal;
  if (result) return result;
  if (mayLeaveNoTrace) throw new OutcomeUnknown();
  throw new Error('It was not carried out');
}

/** Ends the task with its change. A user who has read that the outcome is unknown is told it later. */
export async function endWith<T>(task: InFlightTask<'eVerification' | 'reading'>, change: Promise<T>): Promise<T> {
  try {
    const result = await change;
    inFlight.forget(task);
    return result;
  } catch (error) {
    if (error instanceof OutcomeUnknown) inFlight.followUpLater(task, { isTold: true });
    else inFlight.forget(task);
    throw error;
  }
}
