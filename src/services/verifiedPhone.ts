import { IS_MOBILE_VERIFIED, PHONE_NO } from '@/names/storageKeys';
import { whenSessionEnds, whileSessionLasts } from './sessionSpan';
import { removeMultiData, retrieveData, storeMultiData } from './storage';
import { withTimeout } from './withTimeout';

/** Asks the server for the user's verified number: null if there is none, undefined if it can't be asked. */
export type AskPhone = () => Promise<string | null | undefined>;

/** The user has pressed a button and is waiting. */
const LONGEST_WAIT_MS = 3000;

let writes = 0;
let ask: AskPhone = async () => undefined;

/** Called at each start of the app, since each start creates a new GraphQL client. */
export function setPhoneLookup(lookup: AskPhone): void {
  ask = lookup;
}

/** Stores on this device that the user has verified this number. */
export function rememberVerifiedPhone(phone: string): Promise<void> {
  writes += 1;
  return storeMultiData([
    [PHONE_NO, phone],
    [IS_MOBILE_VERIFIED, 'true'],
  ]);
}

/** The server's answer that the start of the app did not wait for. */
let pendingLookup: Promise<unknown> = Promise.resolve();
whenSessionEnds(() => {
  pendingLookup = Promise.resolve();
});

/** Call it to go on before the server has answered: the number is stored once the answer arrives. */
export function notePhoneOnceKnown(answer: ReturnType<AskPhone>): void {
  pendingLookup = whileSessionLasts(answer)
    .then((phone) => (phone ? rememberVerifiedPhone(phone) : undefined))
    .catch(console.debug);
}

/** Resolves once that answer has arrived. Wait for it before reminding the user to verify a number. */
export const phoneLookupDone = (): Promise<unknown> => pendingLookup;

/**
 * Updates the number stored on this device to what the server has, unless a number was verified here meanwhile.
 * Resolves with whether that changed anything. It is needed because a number can be verified on another device, or move
 * to another account that verifies it.
 */
export async function syncVerifiedPhone(): Promise<boolean> {
  const writesBefore = writes;
  const phone = await whileSessionLasts(ask());
  const isNoted = Boolean(await retrieveData(IS_MOBILE_VERIFIED));
  if (phone === undefined || writesBefore !== writes || isNoted === Boolean(phone)) return false;
  await (phone ? rememberVerifiedPhone(phone) : removeMultiData([PHONE_NO, IS_MOBILE_VERIFIED]));
  return true;
}

/** Call it before asking the user to verify a number: it may have been verified on another device. */
export async function isPhoneVerified(): Promise<boolean> {
  if (await retrieveData(IS_MOBILE_VERIFIED)) return true;
  await withTimeout(syncVerifiedPhone(), LONGEST_WAIT_MS).catch(console.debug);
  return Boolean(await retrieveData(IS_MOBILE_VERIFIED));
}
