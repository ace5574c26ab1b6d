import { createContext, useContext } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** The edges at which an outer component already keeps clear of the system's bars. */
export const HandledEdgesContext = createContext({ top: false, bottom: false });

/**
 * The safe-area insets that no outer component has handled yet, so that a header inside a container is not moved down
 * twice.
 */
export function useRemainingInsets() {
  const insets = useSafeAreaInsets();
  const kept = useContext(HandledEdgesContext);
  return { top: kept.top ? 0 : insets.top, bottom: kept.bottom ? 0 : insets.bottom };
}
