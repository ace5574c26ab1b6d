import { USER_ID } from '@/names/storageKeys';
import { storedValue } from './storedValue';

const userId = storedValue(USER_ID);

export const getUserId = () => userId.read();

/** Returns before the value is written: `getUserId` reads the copy in memory. */
export function setUserId(id: string | null | undefined): void {
  userId.write(id ?? '').catch(console.warn);
}

/** Kept, although nothing calls it: a sign-out erases the whole store. */
export function resetUserIdOnLogOut(): void {
  userId.erase().catch(console.warn);
}
