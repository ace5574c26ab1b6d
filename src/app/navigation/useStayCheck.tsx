import { createContext, type ReactNode, useCallback, useContext, useEffect, useRef } from 'react';
import { useIsMounted } from '../useIsMounted';
import { logDropped } from './logDropped';
import { useNavigation } from './useNavigation';

const AFTER_RESPONSE = 'what follows a response';

/** Counts how often the pager has shown this page; 0 while it shows another one. */
const PageContext = createContext<() => number>(() => 1);

/** A pager wraps each of its pages in one, so that components know whether their page is visible. */
export function PagerPage({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const latest = useRef({ isShown, showing: 1 });
  if (isShown && !latest.current.isShown) latest.current.showing += 1;
  latest.current.isShown = isShown;
  const ask = useCallback(() => (latest.current.isShown ? latest.current.showing : 0), []);
  return <PageContext value={ask}>{children}</PageContext>;
}

/** Whether the component is visible: its screen has the focus, and the pager shows its page. */
function useIsInView(): () => boolean {
  const navigation = useNavigation();
  const showCount = useContext(PageContext);
  const isMounted = useIsMounted();
  return () => {
    const isVisible = isMounted.current && showCount() > 0 && navigation.isFocused();
    if (!isVisible) logDropped(navigation.route.name, AFTER_RESPONSE, isMounted.current ? 'covered' : 'closed');
    return isVisible;
  };
}

/**
 * For a response that leads the user on: they must not be moved if they have gone elsewhere since, even if they are
 * back by then.
 *
 *     const hasStayed = stayCheck(); // as they press
 *     const answer = await ask();
 *     if (hasStayed()) navigation.navigate(…);
 */
export function useStayCheck(): () => () => boolean {
  const navigation = useNavigation();
  const showCount = useContext(PageContext);
  const isVisible = useIsInView();
  const departures = useRef(0);
  useEffect(() => {
    const leaving = navigation.addListener('willBlur', () => {
      departures.current += 1;
    });
    return () => leaving.remove();
  }, [navigation]);
  return () => {
    const [page, left] = [showCount(), departures.current];
    return () => {
      if (!isVisible()) return false;
      const hasStayed = page === showCount() && left === departures.current;
      if (!hasStayed) logDropped(navigation.route.name, AFTER_RESPONSE, 'left meanwhile');
      return hasStayed;
    };
  };
}
