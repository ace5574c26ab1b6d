import { useEffect } from 'react';
import { withTimeout } from '@/services/withTimeout';
import { COMMON, RARE, type RareFace } from './faces';

/** After this time the first screen is shown in the browser's default font. */
const LONGEST_WAIT_MS = 6000;

/** In the browser build an imported font file is its URL. The browser redraws the texts that wait for the font. */
async function load(name: string, file: unknown): Promise<void> {
  document.fonts.add(await new FontFace(name, `url(${JSON.stringify(file)})`).load());
}

let loading: Promise<unknown> | undefined;

/** Loads the common fonts before the first screen. */
export async function loadFonts(): Promise<void> {
  loading ??= Promise.all(Object.entries(COMMON).map(([name, file]) => load(name, file)));
  await withTimeout(loading, LONGEST_WAIT_MS);
}

const requested = new Set<RareFace>();

/** Loads the rarer fonts that a component needs. */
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
