import { useCallback, useEffect, useState } from 'react';
import { AUTH_KEY } from '@/names/storageKeys';
import { knownData, retrieveData } from '@/services/storage';

interface AuthToken {
  loading: boolean;
  /** Empty before the first read, null when nobody is signed in. */
  userToken: string | null;
  error?: unknown;
}

/** The stored session id, for whoever must know whether a user is signed in or hand the session to a web page. */
export function useAuthTokenFetch() {
  const [state, setState] = useState<AuthToken>(() => {
    const userToken = knownData(AUTH_KEY);
    return userToken === undefined ? { loading: true, userToken: '' } : { loading: false, userToken };
  });
  const refetch = useCallback(async () => {
    setState((before) => ({ ...before, loading: true }));
    try {
      const userToken = await retrieveData(AUTH_KEY);
      setState({ loading: false, userToken });
    } catch (error) {
      setState((before) => ({ ...before, loading: false, error }));
    }
  }, []);
  useEffect(() => {
    if (state.loading) refetch();
  }, [refetch]);
  return { ...state, refetch };
}
