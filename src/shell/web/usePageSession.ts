import { useEffect, useState } from 'react';
import { cookies } from '@/platform/cookies';
import { isOwnHost } from '@/services/ownHost';

/** True once the page may load: the maker's own pages know the user by the session, and no other page gets it. */
export function usePageSession(uri: string, token: string | null | undefined): boolean {
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    if (token === undefined) return undefined;
    const prepared = token && isOwnHost(uri) ? cookies.set(uri, 'sid', token) : Promise.resolve();
    prepared.catch(console.debug).finally(() => setReady(true));
    return () => {
      cookies.clear().catch(console.debug);
    };
  }, [uri, token]);
  return isReady;
}
