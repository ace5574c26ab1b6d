import { useRef, useState } from 'react';

/**
 * For a place that holds one picked file: what was chosen last is to be there, though a large picture takes longer than
 * the one that replaces it.
 */
export function useLastPick() {
  const asked = useRef(0);
  const settled = useRef(0);
  const [picks] = useState(() => ({
    /**
     * To be called before the picker opens. The answer tells, once there is something to put there, whether it still
     * counts: whoever picks nothing keeps what they have chosen before.
     */
    begin() {
      const own = ++asked.current;
      return () => {
        if (own < settled.current) return false;
        settled.current = own;
        return true;
      };
    },
    /** The file was taken away: what is still on its way does not come either. */
    drop() {
      settled.current = ++asked.current;
    },
  }));
  return picks;
}
