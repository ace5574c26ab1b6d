import { useStorageFetch } from '@/app/useStorageFetch';
import { IS_MOBILE_VERIFIED } from '@/names/storageKeys';

/** Whether the user has proved a mobile number on this device. */
export function useIsMobileVerifiedFetch() {
  const { value, ...fetch } = useStorageFetch(IS_MOBILE_VERIFIED, false, () => true);
  return { ...fetch, isMobileVerified: value ?? false, isKnown: value !== undefined || Boolean(fetch.error) };
}
