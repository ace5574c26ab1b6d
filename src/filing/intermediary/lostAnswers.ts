import { needsNoMessage, onceSender } from '@/app/sending/onceSender';
import { NO_INTERNET_ERROR_HANDLED } from '@/names/constants';
import { OutcomeUnknown } from './client';
import { type FilingInfo, readFilingInfo } from './filingInfo';
import { UNKNOWN_RESPONSE } from './readAnswers';
import type { Body, EriCredentials, EriResult } from './types';

interface Change {
  /** What is decided, by one name for all pages that can decide it. */
  name: string;
  body: Body;
  send: () => Promise<EriResult>;
  /** Reads from the return that it was carried out. */
  found: (info: FilingInfo) => Partial<EriResult> | undefined;
  /** It may have been carried out although nothing is found: the return held the same before. */
  mayLeaveNoTrace?: boolean;
}

/**
 * Has the intermediary change something, once: a press on another page hears what comes of the first one. After a lost
 * answer the return itself is asked, for as long as the intermediary may still be at work.
 */
export async function changeOnce(credentials: EriCredentials, change: Change): Promise<EriResult> {
  const { name, body, send, found, mayLeaveNoTrace } = change;
  let refusal: EriResult | undefined;
  const findResult = async () => {
    const result = found(await readFilingInfo(credentials));
    return result && { status: true, errors: [], ...result };
  };
  const press = onceSender<EriResult, []>(
    {
      name,
      content: () => body,
      findResult,
      async send() {
        const result = await send();
        if (result.status) return result;
        // What nobody understands says no more than a lost answer.
        if (result.errors.some(({ type }) => type === UNKNOWN_RESPONSE)) throw new Error('The answer is not readable');
        refusal = result;
        return null;
      },
    },
    () => {},
  );
  const outcome = await press();
  if (outcome.is === 'done') return outcome.answer;
  if (outcome.is === 'unknown') throw new OutcomeUnknown();
  if (needsNoMessage(outcome)) throw new Error(NO_INTERNET_ERROR_HANDLED);
  // An earlier press may have done it with another code, or another device: then there is nothing left to accept.
  const result = (await findResult().catch(() => undefined)) ?? refusal;
  if (result) return result;
  if (mayLeaveNoTrace) throw new OutcomeUnknown();
  throw new Error('It was not carried out');
}
