import { createContext, type ReactNode, useCallback, useContext, useRef } from 'react';
import { useIsOpen } from '../useIsOpen';
import { useNavigation } from './useNavigation';

const PageContext = createContext<() => boolean>(() => true);

/** A pager puts each of its pages into one, so that what stands there knows whether the user sees it. */
export function PageOfPager({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const latest = useRef(isShown);
  latest.current = isShown;
  const ask = useCallback(() => latest.current, []);
  return <PageContext value={ask}>{children}</PageContext>;
}

/**
 * For an answer that comes late, where the screen shows one page of several: whether the page that has asked is still
 * the one on view. If not, nothing follows from the answer.
 */
export function useIsOnView(): () => boolean {
  const navigation = useNavigation();
  const isPageShown = useContext(PageContext);
  const isOpen = useIsOpen();
  return () => isOpen.current && isPageShown() && navigation.isFocused();
}
