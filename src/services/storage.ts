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
/** The same without waiting; undefined until the store has been read. */
export const knownData = (key: string) => store.peek(key);
export const retrieveMultiData = (keys: readonly string[]) => store.getMany(keys);
export const removeItem = (key: string) => store.remove(key);

export async function removeMultiData(keys: readonly string[]): Promise<void> {
  await Promise.all(keys.map((key) => store.remove(key)));
}

/**
 * Signing out. Apple tells an app the e-mail only once, a push token may have to be given back later, and what somebody
 * was paying for as the server ended their session waits for them alone.
 */
export async function removeAll(): Promise<void> {
  await store.eraseExcept([APPLE_EMAIL, FORMER_PUSH_TOKEN, ENDED_SESSION_TASKS]);
  console.debug('Cleared EncryptedStorage...');
}

export const EncryptedStorageUtils = {
  storeData,
  retrieveData,
  removeItem,
  async clearStorage(): Promise<void> {
    try {
      await store.eraseExcept([]);
    } catch (error) {
      console.log(JSON.stringify(error));
    }
  },
};
