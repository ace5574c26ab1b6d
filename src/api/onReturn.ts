import { createContext, useContext, useEffect, useRef } from 'react';

export interface Returns {
  /** Calls the listener each time the user comes back to a screen; gives what ends that. */
  listen: (listener: () => void) => () => void;
  /** Has the screen read again as if they had just come back. */
  readAgain: () => void;
}

/** Each screen gives its own; what stands on none never learns of a return. */
export const ReturnsContext = createContext<Returns>({ listen: () => () => undefined, readAgain: () => undefined });

/** For whoever learns that what is on view is no longer so, as from a refusal. */
export const useReadAgain = () => useContext(ReturnsContext).readAgain;

/**
 * Does something each time the user comes back to this screen, be it from another app. Queries that ask the server are
 * read again by themselves.
 */
export function useOnReturn(act: () => unknown): void {
  const { listen } = useContext(ReturnsContext);
  const latest = useRef(act);
  latest.current = act;
  useEffect(
    () =>
      listen(() => {
        // What stands stays when this fails.
        Promise.resolve(latest.current()).catch(console.debug);
      }),
    [listen],
  );
}
