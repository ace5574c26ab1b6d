import { useEffect, useState } from 'react';

/** True once something takes so long; by default long enough to be seen, so that what is quick does not flicker. */
export function useIsSlow(isUnderWay = false, milliseconds = 200): boolean {
  const [isLasting, setLasting] = useState(false);
  useEffect(() => {
    if (!isUnderWay) return setLasting(false);
    const timer = setTimeout(() => setLasting(true), milliseconds);
    return () => clearTimeout(timer);
  }, [isUnderWay]);
  return isUnderWay && isLasting;
}
