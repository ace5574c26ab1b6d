import { useLayoutEffect, useRef } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

export interface ScrollOffset {
  x: number;
  y: number;
}

const isNear = (one: ScrollOffset, other: ScrollOffset) =>
  Math.abs(one.x - other.x) <= 1 && Math.abs(one.y - other.y) <= 1;

/** Longer than the gap between two scroll events, shorter than anyone notices. */
const QUIET_MS = 120;
/** A busy phone may begin a turn this many times later. */
const MAX_RETRIES = 5;

/**
 * Tells where a list came to rest, once for each scroll, whoever moved it: browsers do not report the end of a scroll.
 * Spread `props` into the scroll view. A finger that holds the list still has not let it come to rest, and a list that
 * is covered meanwhile does not either: a browser then forgets its place, and `onReturn` may bring it back. Whoever
 * scrolls the list by code says so with `willScrollTo`, so that no place on the way counts as its rest; a list that gets
 * stuck there is brought on by `onReturn`, too.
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
  // A browser tells of the last scroll when the list may be gone.
  useLayoutEffect(() => {
    state.unmounted = false;
    return () => {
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
    // A turn by code that got stuck has come to no place that anybody chose.
    if (isBeforeTarget && latest.current.onRestore) latest.current.onRestore();
    else latest.current.onRest(state.offset);
  };
  const wait = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      // On a busy phone the events are late: only a picture without a further one tells that the list stands.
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
