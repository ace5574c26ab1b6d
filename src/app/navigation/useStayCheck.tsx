import { createContext, type ReactNode, useCallback, useContext, useEffect, useRef } from 'react';
import { useIsOpen } from '../useIsOpen';
import { logDropped } from './logDropped';
import { useNavigation } from './useNavigation';

const AFTER_ANSWER = 'what follows from an answer';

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
function usePageInView(): () => boolean {
  const navigation = useNavigation();
  const showing = useContext(PageContext);
  const isOpen = useIsOpen();
  return () => {
    const isOnView = isOpen.current && showing() > 0 && navigation.isFocused();
    if (!isOnView) logDropped(navigation.route.name, AFTER_ANSWER, isOpen.current ? 'covered' : 'closed');
    return isOnView;
  };
}

/**
 * For a step that an answer takes for the user: call it when they press, and what it gives when the answer is there.
 * True for who has stayed and waited, and not for who has been elsewhere meanwhile, on another tab or screen.
 */
export function useStayCheck(): () => () => boolean {
  const navigation = useNavigation();
  const showing = useContext(PageContext);
  const isOnView = usePageInView();
  const departures = useRef(0);
  useEffect(() => {
    const leaving = navigation.addListener('willBlur', () => {
      departures.current += 1;
    });
    return () => leaving.remove();
  }, [navigation]);
  return () => {
    const [page, left] = [showing(), departures.current];
    return () => {
      if (!isOnView()) return false;
      const hasStayed = page === showing() && left === departures.current;
      if (!hasStayed) logDropped(navigation.route.name, AFTER_ANSWER, 'left meanwhile');
      return hasStayed;
    };
  };
}
