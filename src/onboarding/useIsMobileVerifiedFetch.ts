import { useEffect, useState } from 'react';
import { useOnReturn, usePollWhile } from '@/api/onReturn';
import { useStorageFetch } from '@/app/reading/useStorageFetch';
import { IS_MOBILE_VERIFIED } from '@/names/storageKeys';
import { syncVerifiedPhone } from '@/services/verifiedPhone';

/** Whether the user has proved a mobile number: as this device knows it, until the server says otherwise. */
export function useIsMobileVerifiedFetch() {
  const { value, refetch: read, ...fetch } = useStorageFetch(IS_MOBILE_VERIFIED, false, () => true);
  const [isUnheard, setUnheard] = useState(false);
  const check = async () => {
    try {
      const hasChanged = await syncVerifiedPhone();
      setUnheard(false);
      if (hasChanged) await read();
    } catch (error) {
      console.debug(error);
      setUnheard(true);
    }
  };
  useEffect(() => void check(), []);
  useOnReturn(async () => {
    await read();
    await check();
  });
  usePollWhile(isUnheard);
  return {
    ...fetch,
    isMobileVerified: value ?? false,
    isKnown: value !== undefined || Boolean(fetch.error),
  };
}
