import { createContext, type ReactNode, useCallback, useContext, useEffect, useRef } from 'react';
import { useIsOpen } from '../useIsOpen';
import { useNavigation } from './useNavigation';

/** Which showing of the page this is; 0 while another one is shown. */
const PageContext = createContext<() => number>(() => 1);

/** A pager puts each of its pages into one, so that what stands there knows whether the user sees it. */
export function PageOfPager({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const latest = useRef({ isShown, showing: 1 });
  if (isShown && !latest.current.isShown) latest.current.showing += 1;
  latest.current.isShown = isShown;
  const ask = useCallback(() => (latest.current.isShown ? latest.current.showing : 0), []);
  return <PageContext value={ask}>{children}</PageContext>;
}

/**
 * For an answer that comes late, where the screen shows one page of several: whether the page that has asked is still
 * the one on view. If not, nothing follows from the answer.
 */
export function useIsOnView(): () => boolean {
  const navigation = useNavigation();
  const showing = useContext(PageContext);
  const isOpen = useIsOpen();
  return () => isOpen.current && showing() > 0 && navigation.isFocused();
}

/**
 * For a step that an answer takes for the user: call it when they press, and what it gives when the answer is there.
 * True for who has stayed and waited, and not for who has been elsewhere meanwhile, on another tab or screen.
 */
export function useStay(): () => () => boolean {
  const navigation = useNavigation();
  const showing = useContext(PageContext);
  const isOnView = useIsOnView();
  const departures = useRef(0);
  useEffect(() => {
    const leaving = navigation.addListener('willBlur', () => {
      departures.current += 1;
    });
    return () => leaving.remove();
  }, [navigation]);
  return () => {
    const [page, left] = [showing(), departures.current];
    return () => isOnView() && page === showing() && left === departures.current;
  };
}
