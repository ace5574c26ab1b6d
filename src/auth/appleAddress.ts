import { APPLE_EMAIL } from '@/names/storageKeys';
import { retrieveData, storeData } from '@/services/storage';
import { checkEmailValidity } from '@/services/validators';

const RELAY = '@privaterelay.appleid.com';

const isUsable = (email: string): boolean => checkEmailValidity(email) && !email.toLowerCase().endsWith(RELAY);

/** Addresses by Apple's id of the user. A text that is no such record says of nobody whose address it is. */
async function keptAddresses(): Promise<Map<string, string>> {
  try {
    return new Map(Object.entries(JSON.parse((await retrieveData(APPLE_EMAIL)) ?? '{}')));
  } catch {
    return new Map();
  }
}

/**
 * The address of an Apple user. Apple tells it at the first sign-in only, so it is kept, even beyond signing out.
 * Null for none and for a relay address, which the server cannot match with an account.
 */
export async function appleAddress({ user, email }: { user: string; email: string | null }): Promise<string | null> {
  const kept = await keptAddresses();
  if (!email) return kept.get(user) ?? null;
  if (!isUsable(email)) return null;
  await storeData(APPLE_EMAIL, JSON.stringify(Object.fromEntries(kept.set(user, email))));
  return email;
}
