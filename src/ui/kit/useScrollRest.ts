import { useLayoutEffect, useRef } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

export interface ScrollOffset {
  x: number;
  y: number;
}

const isNear = (one: ScrollOffset, other: ScrollOffset) =>
  Math.abs(one.x - other.x) <= 1 && Math.abs(one.y - other.y) <= 1;

/**
 * Without a scroll event for this long, the list has stopped. Longer than the gap between two events, too short to be
 * noticed.
 */
const QUIET_MS = 120;
/** How often to wait again for a scroll by code, which a busy phone may start late. */
const MAX_RETRIES = 5;

/** For each wheel on the screen what ends its turning. */
const wheels = new Set<() => void>();

/**
 * Stops the wheels that the user has set going, so that each reports the item in its middle now. Buttons call it when
 * they are touched: the user presses them because of what the wheel shows, though it still slows down.
 */
export const stopWheels = () => {
  for (const stop of [...wheels]) stop();
};

/**
 * Calls `onRest` with the offset at which a list has stopped, once for each scroll by the user or by code, since
 * browsers do not report the end of a scroll. Spread `props` into the scroll view.
 *
 * While the user's finger holds the list, it has not stopped. While another screen covers it, nothing is reported: a
 * browser resets the offset then, and `onRestore` can scroll back.
 *
 * Call `willScrollTo` before scrolling by code, so that no offset on the way is reported. If that scroll gets stuck,
 * `onRestore` is called. Only wheels have it.
 */
export function useScrollRest(onRest: (offset: ScrollOffset) => void, onRestore?: () => void) {
  const latest = useRef({ onRest, onRestore });
  latest.current = { onRest, onRestore };
  const state = useRef({
    held: false,
    moved: false,
    covered: false,
    unmounted: false,
    scrolls: 0,
    offset: { x: 0, y: 0 },
    target: undefined as ScrollOffset | undefined,
    retriesLeft: 0,
  }).current;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // A browser may report the last scroll after the list has been unmounted.
  useLayoutEffect(() => {
    state.unmounted = false;
    if (onRestore) wheels.add(rest);
    return () => {
      wheels.delete(rest);
      clearTimeout(timer.current);
      state.unmounted = true;
      state.moved = false;
    };
  }, []);

  const rest = () => {
    if (state.held || !state.moved) return;
    const isBeforeTarget = state.target && !isNear(state.target, state.offset);
    if (isBeforeTarget && state.retriesLeft > 0) {
      state.retriesLeft -= 1;
      wait();
      return;
    }
    state.target = undefined;
    state.moved = false;
    // A scroll by code that got stuck has stopped where neither the user nor the caller wanted it.
    if (isBeforeTarget && latest.current.onRestore) latest.current.onRestore();
    else latest.current.onRest(state.offset);
  };
  const wait = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      // On a busy phone scroll events are late: the list has stopped only if none arrives for two more frames.
      const { scrolls } = state;
      requestAnimationFrame(() => requestAnimationFrame(() => state.scrolls === scrolls && rest()));
    }, QUIET_MS);
  };
  const release = () => {
    state.held = false;
    wait();
  };
  const willScrollTo = ({ x = 0, y = 0 }: Partial<ScrollOffset>) => {
    state.target = isNear({ x, y }, state.offset) ? undefined : { x, y };
    state.retriesLeft = MAX_RETRIES;
  };
  const props = {
    scrollEventThrottle: 16,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      if (state.covered || state.unmounted) return;
      state.offset = { x: nativeEvent.contentOffset.x, y: nativeEvent.contentOffset.y };
      state.moved = true;
      state.scrolls += 1;
      wait();
    },
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      const wasCovered = state.covered;
      state.covered = nativeEvent.layout.width === 0;
      if (state.covered) state.moved = false;
      else if (wasCovered) latest.current.onRestore?.();
    },
    onTouchStart: () => {
      state.held = true;
      state.target = undefined;
    },
    onTouchEnd: release,
    onTouchCancel: release,
  };
  return useRef({ props, willScrollTo }).current;
}
