import { useEffect, useState } from 'react';
import { cache } from './cache';
import { cachePersistor } from './persistor';

let restored: Promise<void> | undefined;

/** The app's cache, and whether its stored snapshot is still being read. */
export function usePersistedCache() {
  const [loading, setLoading] = useState(true);
  useEffect(() => {
    restored ??= cachePersistor.restore();
    restored.then(() => setLoading(false));
  }, []);
  return { loading, cache };
}
