import { IS_MOBILE_VERIFIED, PHONE_NO } from '@/names/storageKeys';
import { removeMultiData, storeMultiData } from './storage';

let notes = 0;

/** Notes on this device that the number is the user's own. */
export function rememberVerifiedPhone(phone: string): Promise<void> {
  notes += 1;
  return storeMultiData([
    [PHONE_NO, phone],
    [IS_MOBILE_VERIFIED, 'true'],
  ]);
}

/**
 * To be taken when the server is asked for the user's number, and called when it knows none: the note goes, unless a
 * number was proved meanwhile. The answer is whether it did.
 */
export function phoneForgetter(): () => Promise<boolean> {
  const own = notes;
  return async () => {
    if (own !== notes) return false;
    await removeMultiData([PHONE_NO, IS_MOBILE_VERIFIED]);
    return true;
  };
}
