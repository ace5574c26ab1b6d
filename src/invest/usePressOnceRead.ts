import { useEffect, useState } from 'react';
import { useStay } from '@/app/navigation/onView';

/** A press that comes while the server is still being asked counts once it has answered, for whoever has stayed. */
export function usePressOnceRead(isReading: boolean, act: () => void) {
  const stay = useStay();
  const [hasStayed, setWaiting] = useState<() => boolean>();
  useEffect(() => {
    if (!hasStayed || isReading) return;
    setWaiting(undefined);
    if (hasStayed()) act();
  }, [hasStayed, isReading]);
  return { isWaiting: Boolean(hasStayed), press: () => setWaiting(() => stay()) };
}
