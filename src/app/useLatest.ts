import { useCallback, useEffect, useRef, useState } from 'react';

interface Loaded<T> {
  /** Of the last request that succeeded; a newer one that is on its way or failed leaves it. */
  data: T | undefined;
  loading: boolean;
  failed: boolean;
}

const NOTHING = { data: undefined, loading: false, failed: false };

/** Loads on demand. The newest request wins: whatever an older one still answers is dropped. */
export function useLatest<T, Asked extends unknown[]>(fetch: (...asked: Asked) => Promise<T>) {
  const [state, setState] = useState<Loaded<T>>(NOTHING);
  const newest = useRef(0);
  const latestFetch = useRef(fetch);
  latestFetch.current = fetch;

  const load = useCallback(async (...asked: Asked) => {
    const own = ++newest.current;
    const settle = (change: Partial<Loaded<T>>) => {
      if (own === newest.current) setState((before) => ({ ...before, loading: false, ...change }));
    };
    setState(({ data }) => ({ data, loading: true, failed: false }));
    try {
      settle({ data: await latestFetch.current(...asked) });
    } catch (error) {
      console.debug(error);
      settle({ failed: true });
    }
  }, []);

  /** Forgets what was loaded, and the answer that is still on its way. */
  const clear = useCallback(() => {
    newest.current++;
    setState(NOTHING);
  }, []);

  useEffect(
    () => () => {
      newest.current++;
    },
    [],
  );
  return { ...state, load, clear };
}
