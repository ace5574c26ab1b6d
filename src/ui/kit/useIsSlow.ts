import { useEffect, useState } from 'react';

/** True once something takes so long; by default long enough to be seen, so that what is quick does not flicker. */
export function useIsSlow(isUnderWay = false, milliseconds = 200): boolean {
  const [isSlow, setSlow] = useState(false);
  useEffect(() => {
    if (!isUnderWay) return setSlow(false);
    const timer = setTimeout(() => setSlow(true), milliseconds);
    return () => clearTimeout(timer);
  }, [isUnderWay]);
  return isUnderWay && isSlow;
}
