import { useApolloClient } from '@apollo/client/react';
import { useEffect } from 'react';
import { checkVerifiedPhone } from '@/app/checkVerifiedPhone';
import { useStorageFetch } from '@/app/useStorageFetch';
import { IS_MOBILE_VERIFIED } from '@/names/storageKeys';

/** Whether the user has proved a mobile number: as this device knows it, until the server says otherwise. */
export function useIsMobileVerifiedFetch() {
  const client = useApolloClient();
  const { value, refetch: read, ...fetch } = useStorageFetch(IS_MOBILE_VERIFIED, false, () => true);
  const check = async () => {
    if (await checkVerifiedPhone(client)) await read();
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
