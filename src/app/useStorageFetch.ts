import { useCallback, useEffect, useRef, useState } from 'react';
import { retrieveData } from '@/services/storage';

interface Fetched<T> {
  loading: boolean;
  /** Absent until the first read has ended. */
  value: T | undefined;
  error: unknown;
}

/** A stored text as the state of a screen. A missing or empty one gives the default; the mapper sees only texts. */
export function useStorageFetch<T = string>(key: string, byDefault: T, map?: (text: string) => T) {
  const [fetched, setFetched] = useState<Fetched<T>>({ loading: true, value: undefined, error: '' });
  const latest = useRef({ key, byDefault, map });
  latest.current = { key, byDefault, map };

  const refetch = useCallback(async () => {
    setFetched((before) => ({ ...before, loading: true }));
    const asked = latest.current;
    try {
      const text = await retrieveData(asked.key);
      const value = text ? (asked.map?.(text) ?? (text as T)) : asked.byDefault;
      setFetched((before) => ({ ...before, loading: false, value }));
    } catch (error) {
      setFetched((before) => ({ ...before, loading: false, error }));
    }
  }, []);

  useEffect(() => {
    refetch();
  }, [refetch]);

  return { ...fetched, refetch };
}
