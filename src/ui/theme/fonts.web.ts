import { Asset } from 'expo-asset';
import { loadAsync } from 'expo-font';
import { useEffect } from 'react';
import { COMMON, RARE, type RareFace } from './faces';

let loading: Promise<void> | undefined;

/** The first screen waits for the common faces; an import of another one is only an address. */
export function loadFonts(): Promise<void> {
  loading ??= loadAsync(COMMON);
  return loading;
}

const asked = new Set<RareFace>();

async function load(name: RareFace): Promise<void> {
  if (asked.has(name)) return;
  asked.add(name);
  try {
    document.fonts.add(await new FontFace(name, `url(${JSON.stringify(Asset.fromModule(RARE[name]).uri)})`).load());
  } catch (error) {
    asked.delete(name);
    console.warn(`The font ${name} could not be loaded.`, error);
  }
}

/**
 * For a piece that draws with rarer faces: loads them with it, and the browser redraws it once they are there.
 * `loadAsync` would write them into the style sheet of the common ones: every text on view falls back to the browser's
 * own face for a moment then.
 */
export function useFaces(...names: RareFace[]): void {
  useEffect(() => {
    for (const name of names) void load(name);
  }, []);
}
