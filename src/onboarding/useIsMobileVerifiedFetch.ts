import { useEffect } from 'react';
import { useStorageFetch } from '@/app/reading/useStorageFetch';
import { IS_MOBILE_VERIFIED } from '@/names/storageKeys';
import { followVerifiedPhone } from '@/services/verifiedPhone';

/** Whether the user has proved a mobile number: as this device knows it, until the server says otherwise. */
export function useIsMobileVerifiedFetch() {
  const { value, refetch: read, ...fetch } = useStorageFetch(IS_MOBILE_VERIFIED, false, () => true);
  const check = async () => {
    if (await followVerifiedPhone()) await read();
  };
  useEffect(() => {
    check().catch(console.debug);
  }, []);
  return {
    ...fetch,
    async refetch() {
      await read();
      check().catch(console.debug);
    },
    isMobileVerified: value ?? false,
    isKnown: value !== undefined || Boolean(fetch.error),
  };
}
