import { useEffect, useState } from 'react';

/** A finger that is on its way takes so long to heed what it sees. */
const REACTION_MS = 500;

/**
 * True for a moment after what stands somewhere has given way to something else. A press in that moment was meant for
 * what stood there before: for what is drawn only now, that is `before`.
 */
export function useJustChanged(shown: string, before = shown): boolean {
  const [known, setKnown] = useState(before);
  useEffect(() => {
    if (known === shown) return undefined;
    const timer = setTimeout(() => setKnown(shown), REACTION_MS);
    return () => clearTimeout(timer);
  }, [known, shown]);
  return known !== shown;
}
