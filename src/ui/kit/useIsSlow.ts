import { useEffect, useState } from 'react';

/**
 * True once something has been under way for this long. The default keeps a short wait from showing a loading state
 * that only flickers.
 */
export function useIsSlow(isUnderWay = false, milliseconds = 200): boolean {
  const [isSlow, setSlow] = useState(false);
  useEffect(() => {
    if (!isUnderWay) return setSlow(false);
    const timer = setTimeout(() => setSlow(true), milliseconds);
    return () => clearTimeout(timer);
  }, [isUnderWay]);
  return isUnderWay && isSlow;
}
