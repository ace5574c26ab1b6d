import { useLayoutEffect, useRef } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

export interface ScrollOffset {
  x: number;
  y: number;
}

const isNear = (one: ScrollOffset, other: ScrollOffset) =>
  Math.abs(one.x - other.x) <= 1 && Math.abs(one.y - other.y) <= 1;

/** Longer than the gap between two scroll events, shorter than anyone notices. */
const STILL = 120;
/** A busy phone may begin a turn this many times later. */
const PATIENCE = 5;

/**
 * Tells where a list came to rest, once for each scroll, whoever moved it: browsers do not report the end of a scroll.
 * Spread `props` into the scroll view. A finger that holds the list still has not let it come to rest, and a list that
 * is covered meanwhile does not either: a browser then forgets its place, and `onReturn` may bring it back. Whoever
 * scrolls the list by code says so with `willScrollTo`, so that no place on the way counts as its rest; a list that gets
 * stuck there is brought on by `onReturn`, too.
 */
export function useScrollRest(onRest: (offset: ScrollOffset) => void, onReturn?: () => void) {
  const latest = useRef({ onRest, onReturn });
  latest.current = { onRest, onReturn };
  const state = useRef({
    held: false,
    moved: false,
    covered: false,
    closed: false,
    scrolls: 0,
    offset: { x: 0, y: 0 },
    goal: undefined as ScrollOffset | undefined,
    patience: 0,
  }).current;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // A browser tells of the last scroll when the list may be gone.
  useLayoutEffect(() => {
    state.closed = false;
    return () => {
      clearTimeout(timer.current);
      state.closed = true;
      state.moved = false;
    };
  }, []);

  const rest = () => {
    if (state.held || !state.moved) return;
    const isOnItsWay = state.goal && !isNear(state.goal, state.offset);
    if (isOnItsWay && state.patience > 0) {
      state.patience -= 1;
      wait();
      return;
    }
    state.goal = undefined;
    state.moved = false;
    // A turn by code that got stuck has come to no place that anybody chose.
    if (isOnItsWay && latest.current.onReturn) latest.current.onReturn();
    else latest.current.onRest(state.offset);
  };
  const wait = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      // On a busy phone the events are late: only a picture without a further one tells that the list stands.
      const { scrolls } = state;
      requestAnimationFrame(() => requestAnimationFrame(() => state.scrolls === scrolls && rest()));
    }, STILL);
  };
  const letGo = () => {
    state.held = false;
    wait();
  };
  const willScrollTo = ({ x = 0, y = 0 }: Partial<ScrollOffset>) => {
    state.goal = isNear({ x, y }, state.offset) ? undefined : { x, y };
    state.patience = PATIENCE;
  };
  const props = {
    scrollEventThrottle: 16,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      if (state.covered || state.closed) return;
      state.offset = { x: nativeEvent.contentOffset.x, y: nativeEvent.contentOffset.y };
      state.moved = true;
      state.scrolls += 1;
      wait();
    },
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      const wasCovered = state.covered;
      state.covered = nativeEvent.layout.width === 0;
      if (state.covered) state.moved = false;
      else if (wasCovered) latest.current.onReturn?.();
    },
    onTouchStart: () => {
      state.held = true;
      state.goal = undefined;
    },
    onTouchEnd: letGo,
    onTouchCancel: letGo,
  };
  return useRef({ props, willScrollTo }).current;
}
