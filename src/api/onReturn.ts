import { createContext, useContext, useEffect, useRef } from 'react';

/** Calls the listener each time the user comes back to a screen; gives what ends that. */
export type Returns = (listener: () => void) => () => void;

/** Each screen gives its own; what stands on none never learns of a return. */
export const ReturnsContext = createContext<Returns>(() => () => undefined);

/**
 * Does something each time the user comes back to this screen, be it from another app. Queries that ask the server are
 * read again by themselves.
 */
export function useOnReturn(act: () => unknown): void {
  const returns = useContext(ReturnsContext);
  const latest = useRef(act);
  latest.current = act;
  useEffect(
    () =>
      returns(() => {
        // What stands stays when this fails.
        Promise.resolve(latest.current()).catch(console.debug);
      }),
    [returns],
  );
}
