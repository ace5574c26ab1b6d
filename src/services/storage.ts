import { APPLE_EMAIL, ENDED_SESSION_TASKS, FORMER_PUSH_TOKEN } from '@/names/storageKeys';
import { store } from '@/platform/store';

export async function storeData(key: string, value: string): Promise<true> {
  await store.set(key, value);
  return true;
}

export async function storeMultiData(pairs: readonly (readonly [string, string])[]): Promise<void> {
  await Promise.all(pairs.map(([key, value]) => store.set(key, value)));
}

export const retrieveData = (key: string) => store.get(key);
/** Like `retrieveData`, but synchronous; undefined until the store has been read. */
export const knownData = (key: string) => store.peek(key);
export const retrieveMultiData = (keys: readonly string[]) => store.getMany(keys);
export const removeItem = (key: string) => store.remove(key);

export async function removeMultiData(keys: readonly string[]): Promise<void> {
  await Promise.all(keys.map((key) => store.remove(key)));
}

/**
 * Empties the store on sign-out, but for three entries: Apple sends a user's e-mail only at the first sign-in, the
 * former push token may still have to be deleted, and tasks that were in flight when the server ended the session are
 * reported to the same user after the next sign-in.
 */
export async function removeAll(): Promise<void> {
  await store.eraseExcept([APPLE_EMAIL, FORMER_PUSH_TOKEN, ENDED_SESSION_TASKS]);
  console.debug('Cleared EncryptedStorage...');
}

export const EncryptedStorageUtils = {
  storeData,
  retrieveData,
  removeItem,
  /** Kept, although nothing calls it today. */
  async clearStorage(): Promise<void> {
    try {
      await store.eraseExcept([]);
    } catch (error) {
      console.log(JSON.stringify(error));
    }
  },
};
