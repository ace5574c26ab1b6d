import { createContext, useContext, useEffect, useRef } from 'react';

export interface ScreenRefetch {
  /**
   * Calls the listener when the user comes back to the screen, and with `wasAway` false when the screen should refetch
   * although the user has stayed. Returns the unsubscriber.
   */
  listen: (listener: (wasAway: boolean) => void) => () => void;
  /** Makes the screen refetch now. */
  refetch: () => void;
  /** Makes the screen refetch regularly, until the returned function is called. */
  poll: () => () => void;
}

/** Each screen provides its own. Outside of screens nothing is refetched. */
export const ScreenRefetchContext = createContext<ScreenRefetch>({
  listen: () => () => undefined,
  refetch: () => undefined,
  poll: () => () => undefined,
});

/** Makes the screen refetch, for example after a refusal that shows that its data is outdated. */
export const useRefetchScreen = () => useContext(ScreenRefetchContext).refetch;

/**
 * Calls `act` when the user comes back to this screen, also from another app. Without `onlyIfAway` it is also called
 * when the data should be refreshed while the user stays, as after a time offline. Queries refetch by themselves.
 */
export function useOnReturn(act: (wasAway: boolean) => unknown, onlyIfAway = false): void {
  const { listen } = useContext(ScreenRefetchContext);
  const latest = useRef(act);
  latest.current = act;
  useEffect(
    () =>
      listen((wasAway) => {
        if (onlyIfAway && !wasAway) return;
        // If it fails, the page keeps its data.
        Promise.resolve(latest.current(wasAway)).catch(console.debug);
      }),
    [listen],
  );
}

/**
 * Refetches a query whose policy would answer from the cache. While the user stays, a query without data is left to its
 * own hook, which retries without a loading state.
 */
export const useRefetchOnReturn = ({ data, refetch }: { data?: unknown; refetch: () => unknown }) =>
  useOnReturn((wasAway) => (wasAway || data) && refetch());

/** Refetches the screen's data regularly while something on it is in progress, so that the user sees the outcome. */
export function usePollWhile(isUnderWay: boolean): void {
  const { poll } = useContext(ScreenRefetchContext);
  useEffect(() => (isUnderWay ? poll() : undefined), [poll, isUnderWay]);
}
