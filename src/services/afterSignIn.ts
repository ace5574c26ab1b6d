import {
  AFTER_SIGN_IN_SINCE,
  BUDGET_PAGE_DEEPLINK,
  ENDED_DEEPLINK,
  FUND_PAGE_DEEPLINK,
  TAPPED_DEEPLINK,
  TAX_RETURN_DEEPLINK,
} from '@/names/storageKeys';
import { retrieveData, retrieveMultiData, storeData, storeMultiData } from './storage';

const DESTINATIONS = [ENDED_DEEPLINK, TAPPED_DEEPLINK, FUND_PAGE_DEEPLINK, TAX_RETURN_DEEPLINK, BUDGET_PAGE_DEEPLINK];
const MAX_AGE_MS = 24 * 60 * 60 * 1000;

/** Stores what opens after the visitor has signed in. Only the last request counts, so the others are deleted. */
export const openAfterSignIn = (destination: string, value: string): Promise<void> =>
  storeMultiData([
    ...DESTINATIONS.map((key) => [key, key === destination ? value : ''] as const),
    [AFTER_SIGN_IN_SINCE, String(Date.now())],
  ]).catch(console.warn);

/**
 * Call when the visitor leaves the sign-in screens without signing in. A tapped link is kept, because a toast has told
 * the visitor that it opens after sign-in.
 */
export const forgetAfterSignIn = (): Promise<void> =>
  storeMultiData(DESTINATIONS.filter((key) => key !== TAPPED_DEEPLINK).map((key) => [key, ''] as const)).catch(
    console.warn,
  );

/** Call when a link was opened without signing in, so that it does not open again after sign-in. */
export async function noteLinkOpened(link: string): Promise<void> {
  if ((await retrieveData(TAPPED_DEEPLINK)) === link) await storeData(TAPPED_DEEPLINK, '');
}

/**
 * For a sign-out after which the user signs in again. Call it before signing out, and the function that it returns
 * afterwards: signing out deletes what is stored here.
 */
export async function keepAfterSignIn(): Promise<() => Promise<void>> {
  const keys = [...DESTINATIONS, AFTER_SIGN_IN_SINCE];
  const values = await retrieveMultiData(keys);
  return () => storeMultiData(keys.map((key, index) => [key, values[index] ?? ''] as const)).catch(console.warn);
}

/** False after a day: a user who signs in that late no longer expects the stored page. */
export const isAfterSignInRecent = async (): Promise<boolean> =>
  Date.now() - Number((await retrieveData(AFTER_SIGN_IN_SINCE)) ?? Date.now()) < MAX_AGE_MS;
