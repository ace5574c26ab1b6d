import { useCallback, useRef } from 'react';

/** One function for the life of the component, which calls the newest one: rows that take it need not be drawn again. */
export function useSameFunction<Args extends unknown[], Result>(newest: (...args: Args) => Result) {
  const latest = useRef(newest);
  latest.current = newest;
  return useCallback((...args: Args) => latest.current(...args), []);
}
