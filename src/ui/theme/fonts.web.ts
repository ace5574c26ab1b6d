import { useEffect } from 'react';
import { withTimeout } from '@/services/withTimeout';
import { COMMON, RARE, type RareFace } from './faces';

/** A first screen in the browser's own face is better than none. */
const LONGEST_WAIT_MS = 6000;

/** An imported file is its address here. The browser redraws what waits for the face. */
async function load(name: string, file: unknown): Promise<void> {
  document.fonts.add(await new FontFace(name, `url(${JSON.stringify(file)})`).load());
}

let loading: Promise<unknown> | undefined;

/** The first screen waits for the common faces. */
export async function loadFonts(): Promise<void> {
  loading ??= Promise.all(Object.entries(COMMON).map(([name, file]) => load(name, file)));
  await withTimeout(loading, LONGEST_WAIT_MS);
}

const requested = new Set<RareFace>();

/** For a piece that draws with rarer faces: loads them with it. */
export function useFaces(...names: RareFace[]): void {
  useEffect(() => {
    for (const name of names) {
      if (requested.has(name)) continue;
      requested.add(name);
      load(name, RARE[name]).catch((error) => {
        requested.delete(name);
        console.warn(`The font ${name} could not be loaded.`, error);
      });
    }
  }, []);
}
