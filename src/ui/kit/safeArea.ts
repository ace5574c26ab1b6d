import { createContext, useContext } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** The edges at which an outer piece has already made room for the system's bars. */
export const HandledEdgesContext = createContext({ top: false, bottom: false });

/** What is left to keep clear here, so that a header inside a container does not move down twice. */
export function useRemainingInsets() {
  const insets = useSafeAreaInsets();
  const kept = useContext(HandledEdgesContext);
  return { top: kept.top ? 0 : insets.top, bottom: kept.bottom ? 0 : insets.bottom };
}
