import { useRef, useState } from 'react';

/** For a file that can be replaced: a large file that was picked earlier may finish loading after the newer one. */
export function useLastPick() {
  const asked = useRef(0);
  const settled = useRef(0);
  const [picks] = useState(() => ({
    /**
     * Call it before the picker opens, and the returned function once the file is loaded: it tells whether this is
     * still the latest pick. A picker that is cancelled changes nothing.
     */
    begin() {
      const own = ++asked.current;
      return () => {
        if (own < settled.current) return false;
        settled.current = own;
        return true;
      };
    },
    /** The user has removed the file: picks that are still loading are ignored. */
    drop() {
      settled.current = ++asked.current;
    },
  }));
  return picks;
}
