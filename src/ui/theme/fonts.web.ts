import { loadAsync } from 'expo-font';
import { useEffect, useState } from 'react';
import { COMMON, RARE, type RareFace } from './faces';

let loading: Promise<void> | undefined;

/** The first screen waits for the common faces; an import of another one is only an address. */
export function loadFonts(): Promise<void> {
  loading ??= loadAsync(COMMON);
  return loading;
}

/** For a piece that draws with rarer faces: loads them with it, and redraws it once they are there. */
export function useFaces(...names: RareFace[]): void {
  const [, setLoaded] = useState(false);
  useEffect(() => {
    loadAsync(Object.fromEntries(names.map((name) => [name, RARE[name]])))
      .then(() => setLoaded(true))
      .catch(console.warn);
  }, []);
}
