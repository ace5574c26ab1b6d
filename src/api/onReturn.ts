import { createContext, useContext, useEffect, useRef } from 'react';

export interface Returns {
  /**
   * Calls the listener each time the user comes back to a screen, and, with `wasAway` false, when it is to be read again
   * though they have stayed; gives what ends that.
   */
  listen: (listener: (wasAway: boolean) => void) => () => void;
  /** Has the screen read again as if they had just come back. */
  readAgain: () => void;
  /** Has the screen read again from time to time while the user stays; gives what ends that. */
  poll: () => () => void;
}

/** Each screen gives its own; what stands on none never learns of a return. */
export const ReturnsContext = createContext<Returns>({
  listen: () => () => undefined,
  readAgain: () => undefined,
  poll: () => () => undefined,
});

/** For whoever learns that what is on view is no longer so, as from a refusal. */
export const useReadAgain = () => useContext(ReturnsContext).readAgain;

/**
 * Does something each time the user comes back to this screen, be it from another app. Queries that ask the server are
 * read again by themselves. Unless `onlyIfAway`, it is done as well when whoever has stayed needs newer facts, as after a
 * tunnel.
 */
export function useOnReturn(act: (wasAway: boolean) => unknown, onlyIfAway = false): void {
  const { listen } = useContext(ReturnsContext);
  const latest = useRef(act);
  latest.current = act;
  useEffect(
    () =>
      listen((wasAway) => {
        if (onlyIfAway && !wasAway) return;
        // What stands stays when this fails.
        Promise.resolve(latest.current(wasAway)).catch(console.debug);
      }),
    [listen],
  );
}

/**
 * Reads a query again that its policy would answer from the cache. One without data is asked for again by its own hook:
 * whoever has stayed does not see it load in vain.
 */
export const useReadOnReturn = ({ data, refetch }: { data?: unknown; refetch: () => unknown }, isAsked = true) =>
  useOnReturn((wasAway) => isAsked && (wasAway || data) && refetch());

/** For whatever says that something is under way: whoever stays on its screen reads there how it has ended. */
export function usePollWhile(isUnderWay: boolean): void {
  const { poll } = useContext(ReturnsContext);
  useEffect(() => (isUnderWay ? poll() : undefined), [poll, isUnderWay]);
}
