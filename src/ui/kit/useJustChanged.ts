import { useEffect, useState } from 'react';

/** A finger that is on its way takes so long to heed what it sees. */
const REACTION_MS = 500;

/**
 * True for a moment after what stands somewhere has given way to something else. A press in that moment was meant for
 * what stood there before.
 */
export function useJustChanged(shown: string): boolean {
  const [known, setKnown] = useState(shown);
  useEffect(() => {
    if (known === shown) return undefined;
    const timer = setTimeout(() => setKnown(shown), REACTION_MS);
    return () => clearTimeout(timer);
  }, [known, shown]);
  return known !== shown;
}
