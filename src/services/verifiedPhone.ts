import { IS_MOBILE_VERIFIED, PHONE_NO } from '@/names/storageKeys';
import { whenSessionEnds, whileSessionLasts } from './sessionSpan';
import { removeMultiData, retrieveData, storeMultiData } from './storage';
import { withTimeout } from './withTimeout';

/** The number that the server knows as the user's own; null for none, undefined when it can't be asked. */
export type AskPhone = () => Promise<string | null | undefined>;

/** Whoever waits for the answer has pressed something. */
const LONGEST_WAIT_MS = 3000;

let notes = 0;
let ask: AskPhone = async () => undefined;

/** Each start of the app has a client of its own to ask with. */
export function setPhoneLookup(way: AskPhone): void {
  ask = way;
}

/** Notes on this device that the number is the user's own. */
export function rememberVerifiedPhone(phone: string): Promise<void> {
  notes += 1;
  return storeMultiData([
    [PHONE_NO, phone],
    [IS_MOBILE_VERIFIED, 'true'],
  ]);
}

/** The answer that the app's start has not waited for. */
let late: Promise<unknown> = Promise.resolve();
whenSessionEnds(() => {
  late = Promise.resolve();
});

/** For whoever goes on without knowing whether there is a number: it is noted once it comes. */
export function notePhoneOnceKnown(answer: ReturnType<AskPhone>): void {
  late = whileSessionLasts(answer)
    .then((phone) => (phone ? rememberVerifiedPhone(phone) : undefined))
    .catch(console.debug);
}

/** Until then nobody is reminded of a number that they may have. */
export const phoneLookupDone = (): Promise<unknown> => late;

/**
 * A number moves to whoever proves it, on whatever device, and this one hears of that only by asking. Has its note say
 * what the server knows, unless a number was proved here meanwhile; the answer is whether it has changed.
 */
export async function syncVerifiedPhone(): Promise<boolean> {
  const own = notes;
  const phone = await whileSessionLasts(ask());
  const isNoted = Boolean(await retrieveData(IS_MOBILE_VERIFIED));
  if (phone === undefined || own !== notes || isNoted === Boolean(phone)) return false;
  await (phone ? rememberVerifiedPhone(phone) : removeMultiData([PHONE_NO, IS_MOBILE_VERIFIED]));
  return true;
}

/** For whoever would ask the user to prove a number: it may have been proved on another device. */
export async function isPhoneVerified(): Promise<boolean> {
  if (await retrieveData(IS_MOBILE_VERIFIED)) return true;
  await withTimeout(syncVerifiedPhone(), LONGEST_WAIT_MS).catch(console.debug);
  return Boolean(await retrieveData(IS_MOBILE_VERIFIED));
}
