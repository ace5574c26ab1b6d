import { APPLE_EMAIL } from '@/names/storageKeys';
import { retrieveData, storeData } from '@/services/storage';
import { checkEmailValidity } from '@/services/validators';

const RELAY = '@privaterelay.appleid.com';

const isUsable = (email: string | null): email is string =>
  !!email && checkEmailValidity(email) && !email.toLowerCase().endsWith(RELAY);

/**
 * The address of an Apple user. Apple tells it at the first sign-in only, so it is kept, even beyond signing out.
 * Null for none and for a relay address, which the server cannot match with an account.
 */
export async function appleAddress(told: string | null): Promise<string | null> {
  if (!told) {
    const kept = await retrieveData(APPLE_EMAIL);
    return isUsable(kept) ? kept : null;
  }
  if (!isUsable(told)) return null;
  await storeData(APPLE_EMAIL, told);
  return told;
}
