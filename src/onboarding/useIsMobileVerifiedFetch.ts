import { useEffect, useState } from 'react';
import { useOnReturn, usePollWhile } from '@/api/onReturn';
import { useStorageFetch } from '@/app/reading/useStorageFetch';
import { IS_MOBILE_VERIFIED } from '@/names/storageKeys';
import { syncVerifiedPhone } from '@/services/verifiedPhone';

/** Whether the user has verified a mobile number: first as stored on this device, then as the server says. */
export function useIsMobileVerifiedFetch() {
  const { value, refetch: read, ...fetch } = useStorageFetch(IS_MOBILE_VERIFIED, false, () => true);
  const [hasFailed, setFailed] = useState(false);
  const check = async () => {
    try {
      const hasChanged = await syncVerifiedPhone();
      setFailed(false);
      if (hasChanged) await read();
    } catch (error) {
      console.debug(error);
      setFailed(true);
    }
  };
  useEffect(() => void check(), []);
  useOnReturn(async () => {
    await read();
    await check();
  });
  usePollWhile(hasFailed);
  return {
    ...fetch,
    isMobileVerified: value ?? false,
    isKnown: value !== undefined || Boolean(fetch.error),
  };
}
