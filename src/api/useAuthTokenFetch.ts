import { useCallback, useEffect, useState } from 'react';
import { AUTH_KEY } from '@/names/storageKeys';
import { knownData, retrieveData } from '@/services/storage';

interface AuthToken {
  loading: boolean;
  /** Empty until it is read, null if no user is signed in. */
  userToken: string | null;
  error?: unknown;
}

/** The stored session id, to tell whether a user is signed in, and for web pages that need the session. */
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
