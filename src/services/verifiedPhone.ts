import { IS_MOBILE_VERIFIED, PHONE_NO } from '@/names/storageKeys';
import { storeMultiData } from './storage';

/** Notes on this device that the number is the user's own. */
export const rememberVerifiedPhone = (phone: string) =>
  storeMultiData([
    [PHONE_NO, phone],
    [IS_MOBILE_VERIFIED, 'true'],
  ]);
