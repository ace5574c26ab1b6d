import { useEffect, useState } from 'react';
import { afterTransition } from '@/app/navigation/transitions';

/** A finger that is on its way takes so long to heed what it sees. */
const REACTION_MS = 500;
/** Whoever taps again, since nothing seemed to happen, may do so without a look. */
const SECOND_TRY_MS = 1000;

/**
 * True for a moment after what stands somewhere has given way to something else. A press in that moment was meant for
 * what stood there before: for what is drawn only now, that is `before`.
 */
export function useJustChanged(shown: string, before = shown): boolean {
  const [previous, setPrevious] = useState(before);
  useEffect(() => {
    if (previous === shown) return undefined;
    const timer = setTimeout(() => setPrevious(shown), REACTION_MS);
    return () => clearTimeout(timer);
  }, [previous, shown]);
  return previous !== shown;
}

/** True for a moment after this has come up, where that matters: the finger that has led here may come down once more. */
export function useJustShown(matters: boolean): boolean {
  const [isNew, setNew] = useState(matters);
  useEffect(() => {
    if (!matters) return undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stopWaiting = afterTransition(() => {
      timer = setTimeout(() => setNew(false), SECOND_TRY_MS);
    });
    return () => {
      stopWaiting();
      clearTimeout(timer);
    };
  }, []);
  return isNew;
}
