import { useCallback, useRef } from 'react';

/** A callback with a stable identity that calls the latest function, so that memoized rows need not render again. */
export function useStableCallback<Args extends unknown[], Result>(newest: (...args: Args) => Result) {
  const latest = useRef(newest);
  latest.current = newest;
  return useCallback((...args: Args) => latest.current(...args), []);
}
