import {
  AFTER_SIGN_IN_SINCE,
  BUDGET_PAGE_DEEPLINK,
  ENDED_DEEPLINK,
  ENDED_SESSION_TASKS,
  FUND_PAGE_DEEPLINK,
  TAPPED_DEEPLINK,
  TAX_RETURN_DEEPLINK,
} from '@/names/storageKeys';
import { retrieveData, retrieveMultiData, storeData, storeMultiData } from './storage';

const DESTINATIONS = [ENDED_DEEPLINK, TAPPED_DEEPLINK, FUND_PAGE_DEEPLINK, TAX_RETURN_DEEPLINK, BUDGET_PAGE_DEEPLINK];
const LASTS_MS = 24 * 60 * 60 * 1000;

/** Remembers where a visitor goes on once they have signed in: to what they asked for last. */
export const openAfterSignIn = (destination: string, value: string): Promise<void> =>
  storeMultiData([
    ...DESTINATIONS.map((key) => [key, key === destination ? value : ''] as const),
    [AFTER_SIGN_IN_SINCE, String(Date.now())],
  ]).catch(console.warn);

/** For whoever turns back before signing in. A link from outside goes on waiting, as they were told. */
export const forgetAfterSignIn = (): Promise<void> =>
  storeMultiData(DESTINATIONS.filter((key) => key !== TAPPED_DEEPLINK).map((key) => [key, ''] as const)).catch(
    console.warn,
  );

/** For a link that waited, and could be opened before its reader has signed in. */
export async function noteLinkOpened(link: string): Promise<void> {
  if ((await retrieveData(TAPPED_DEEPLINK)) === link) await storeData(TAPPED_DEEPLINK, '');
}

/** For a sign-out that leads to signing in again: call it before, and what it gives afterwards. */
export async function keepAfterSignIn(): Promise<() => Promise<void>> {
  const keys = [...DESTINATIONS, AFTER_SIGN_IN_SINCE, ENDED_SESSION_TASKS];
  const values = await retrieveMultiData(keys);
  return () => storeMultiData(keys.map((key, index) => [key, values[index] ?? ''] as const)).catch(console.warn);
}

/** Whoever signs in much later comes for something else. */
export const isAfterSignInRecent = async (): Promise<boolean> =>
  Date.now() - Number((await retrieveData(AFTER_SIGN_IN_SINCE)) ?? Date.now()) < LASTS_MS;
