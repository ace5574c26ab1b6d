import { useEffect, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

export interface ScrollOffset {
  x: number;
  y: number;
}

/** Longer than the gap between two scroll events, shorter than anyone notices. */
const STILL = 120;

/**
 * Tells where a list came to rest, once for each scroll, whoever moved it: browsers do not report the end of a scroll.
 * Spread the answer into the scroll view. A finger that holds the list still has not let it come to rest.
 */
export function useScrollRest(onRest: (offset: ScrollOffset) => void) {
  const latest = useRef(onRest);
  latest.current = onRest;
  const state = useRef({ held: false, moved: false, offset: { x: 0, y: 0 } }).current;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const wait = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      if (state.held || !state.moved) return;
      state.moved = false;
      latest.current(state.offset);
    }, STILL);
  };
  const letGo = () => {
    state.held = false;
    wait();
  };
  return useRef({
    scrollEventThrottle: 16,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      state.offset = { x: nativeEvent.contentOffset.x, y: nativeEvent.contentOffset.y };
      state.moved = true;
      wait();
    },
    onTouchStart: () => {
      state.held = true;
    },
    onTouchEnd: letGo,
    onTouchCancel: letGo,
  }).current;
}
