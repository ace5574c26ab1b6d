import { useCallback, useEffect, useRef, useState } from 'react';
import { knownData, retrieveData } from '@/services/storage';

interface Fetched<T> {
  loading: boolean;
  /** Undefined until the first read has finished. */
  value: T | undefined;
  error: unknown;
}

interface Asked<T> {
  key: string;
  byDefault: T;
  map?: (text: string) => T;
}

const read = <T>(text: string | null, { byDefault, map }: Asked<T>): T =>
  text ? (map?.(text) ?? (text as T)) : byDefault;

/** The value for the first render. The store is in memory once the app has started. */
function known<T>(asked: Asked<T>): Fetched<T> {
  const text = knownData(asked.key);
  if (text === undefined) return { loading: true, value: undefined, error: '' };
  try {
    return { loading: false, value: read(text, asked), error: '' };
  } catch (error) {
    return { loading: false, value: undefined, error };
  }
}

/** A stored text as state. `byDefault` replaces a missing or empty text; `map` is only called with other texts. */
export function useStorageFetch<T = string>(key: string, byDefault: T, map?: (text: string) => T) {
  const [fetched, setFetched] = useState(() => known({ key, byDefault, map }));
  const latest = useRef({ key, byDefault, map });
  latest.current = { key, byDefault, map };

  const refetch = useCallback(async () => {
    setFetched((before) => ({ ...before, loading: true }));
    const asked = latest.current;
    try {
      const value = read(await retrieveData(asked.key), asked);
      setFetched((before) => ({ ...before, loading: false, value }));
    } catch (error) {
      setFetched((before) => ({ ...before, loading: false, error }));
    }
  }, []);

  useEffect(() => {
    if (fetched.loading) refetch();
  }, [refetch]);

  return { ...fetched, refetch };
}
