import { useCallback, useEffect, useRef, useState } from 'react';
import { useOnReturn, usePollWhile } from '@/api/onReturn';
import { isFresh } from '@/services/freshness';

interface Loaded<T> {
  /** Of the last request that succeeded; a newer one that is on its way or failed leaves it. */
  data: T | undefined;
  loading: boolean;
  failed: boolean;
}

const NOTHING = { data: undefined, loading: false, failed: false };

/**
 * Loads on demand. The newest request wins: whatever an older one still answers is dropped. What is older than an hour
 * or has failed is asked for again when the user comes back, without a sign of it; after a failure also while they stay.
 */
export function useLatest<T, Asked extends unknown[]>(fetch: (...asked: Asked) => Promise<T>) {
  const [state, setState] = useState<Loaded<T>>(NOTHING);
  const newest = useRef(0);
  const latestFetch = useRef(fetch);
  latestFetch.current = fetch;
  /** A failure counts as an answer of long ago. */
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

  /** Forgets what was loaded, and the answer that is still on its way. */
  const clear = useCallback(() => {
    newest.current++;
    answered.current = undefined;
    setState(NOTHING);
  }, []);

  useOnReturn(async () => {
    const known = answered.current;
    if (!known || isFresh(known.at)) return;
    const own = newest.current;
    // Whoever hears of the same return may load anew.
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
