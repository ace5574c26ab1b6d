import { useCallback, useEffect, useRef, useState } from 'react';
import { useOnReturn, usePollWhile } from '@/api/onReturn';
import { isFresh } from '@/services/freshness';

interface Loaded<T> {
  /** From the last successful request. Kept while a newer one is running, and if that fails. */
  data: T | undefined;
  loading: boolean;
  failed: boolean;
}

const NOTHING = { data: undefined, loading: false, failed: false };

/**
 * Loads data on demand; responses to older requests are ignored. Data older than an hour is refetched in the background
 * when the user comes back to the screen, and a failed request also while they stay.
 */
export function useLatestResponse<T, Asked extends unknown[]>(fetch: (...asked: Asked) => Promise<T>) {
  const [state, setState] = useState<Loaded<T>>(NOTHING);
  const newest = useRef(0);
  const latestFetch = useRef(fetch);
  latestFetch.current = fetch;
  /** The last request and when it was answered; 0 after a failure. */
  const answered = useRef<{ asked: Asked; at: number }>(undefined);

  const load = useCallback(async (...asked: Asked) => {
    const own = ++newest.current;
    const settle = (change: Partial<Loaded<T>>) => {
      if (own === newest.current) setState((before) => ({ ...before, loading: false, ...change }));
    };
    setState(({ data }) => ({ data, loading: true, failed: false }));
    answered.current = undefined;
    try {
      const data = await latestFetch.current(...asked);
      if (own === newest.current) answered.current = { asked, at: Date.now() };
      settle({ data });
    } catch (error) {
      console.debug(error);
      if (own === newest.current) answered.current = { asked, at: 0 };
      settle({ failed: true });
    }
  }, []);

  /** Removes the data and ignores the request that is running. */
  const clear = useCallback(() => {
    newest.current++;
    answered.current = undefined;
    setState(NOTHING);
  }, []);

  useOnReturn(async () => {
    const known = answered.current;
    if (!known || isFresh(known.at)) return;
    const own = newest.current;
    // Another listener of the same event may start a new request first.
    await undefined;
    if (own !== newest.current) return;
    const data = await latestFetch.current(...known.asked);
    if (own !== newest.current) return;
    answered.current = { ...known, at: Date.now() };
    setState((before) => ({ ...before, data, failed: false }));
  });

  usePollWhile(state.failed);

  useEffect(
    () => () => {
      newest.current++;
    },
    [],
  );
  return { ...state, load, clear };
}
