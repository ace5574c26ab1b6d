import { APPLE_EMAIL } from '@/names/storageKeys';
import { retrieveData, storeData } from '@/services/storage';
import { checkEmailValidity } from '@/services/validators';

const RELAY = '@privaterelay.appleid.com';

const isUsable = (email: string): boolean => checkEmailValidity(email) && !email.toLowerCase().endsWith(RELAY);

/**
 * The stored addresses by Apple's user id. Any other stored text is ignored, since it does not say whose address it is.
 */
async function keptAddresses(): Promise<Map<string, string>> {
  try {
    return new Map(Object.entries(JSON.parse((await retrieveData(APPLE_EMAIL)) ?? '{}')));
  } catch {
    return new Map();
  }
}

/**
 * The e-mail address of an Apple user. Apple sends it only at the first sign-in, so it is stored, and kept on sign-out.
 * Null if there is none, and for a relay address, which the server can't match with an account.
 */
export async function appleAddress({ user, email }: { user: string; email: string | null }): Promise<string | null> {
  const kept = await keptAddresses();
  if (!email) return kept.get(user) ?? null;
  if (!isUsable(email)) return null;
  await storeData(APPLE_EMAIL, JSON.stringify(Object.fromEntries(kept.set(user, email))));
  return email;
}
