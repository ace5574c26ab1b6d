import { useEffect, useState } from 'react';
import { afterTransition } from '@/app/navigation/transitions';

/** A user who is about to press needs this long to react to a change. */
const REACTION_MS = 500;
/** A user who thinks that a tap has failed taps again within this time, without looking. */
const SECOND_TRY_MS = 1000;

/**
 * True for a moment after `shown` has changed, since a press in that moment was meant for what was there before. It is
 * true right after mounting, too, if `before` differs from `shown`.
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

/**
 * True for a moment after the component has appeared, if `matters`: the user may press the button that opened its screen
 * a second time.
 */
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
