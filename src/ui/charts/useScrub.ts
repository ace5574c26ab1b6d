import { useContext, useEffect, useRef } from 'react';
import type { GestureResponderEvent, ViewStyle } from 'react-native';
import { ScrollContext } from '@/ui/kit/ScrollViewProvider';

/** A shorter touch may be the start of scrolling. */
const HOLD_MS = 30;
/** Pixels that make a move. */
const DRAG_DISTANCE = 4;

/**
 * For a browser: only moves up and down scroll the page, a pager leaves a mouse alone that drags here, and dragging
 * selects no text, which would end it.
 */
export const SCRUB_STYLE = { touchAction: 'pan-y', userSelect: 'none', cursor: 'crosshair' } as unknown as ViewStyle;

interface Touch {
  timer?: ReturnType<typeof setTimeout>;
  start: { x: number; y: number };
  /** Where the area begins on the page. */
  left: number;
  x: number;
  isHeld: boolean;
  isDragging: boolean;
}

interface Listeners {
  /** Where the finger is, from the area's left edge; nothing once it has left. */
  onMove: (x: number | undefined) => void;
  onDrag?: (isDragging: boolean) => void;
}

/**
 * Reports where a finger or a pressed mouse lies that stays for a moment. Once it moves sideways, the page is held
 * still until it leaves: by `onDrag`, and by the `ScrollViewProvider` around. Up and down it still scrolls.
 */
export function useScrub(listeners: Listeners) {
  const scroll = useContext(ScrollContext);
  const latest = useRef({ ...listeners, scroll });
  latest.current = { ...listeners, scroll };
  const touch = useRef<Touch>({ start: { x: 0, y: 0 }, left: 0, x: 0, isHeld: false, isDragging: false }).current;

  const drag = (isDragging: boolean) => {
    if (touch.isDragging === isDragging) return;
    touch.isDragging = isDragging;
    latest.current.onDrag?.(isDragging);
    latest.current.scroll?.toggleScroll(!isDragging);
  };
  const end = () => {
    clearTimeout(touch.timer);
    drag(false);
    if (touch.isHeld) latest.current.onMove(undefined);
    touch.isHeld = false;
  };
  // A page whose chart goes away under the finger must scroll again.
  useEffect(
    () => () => {
      clearTimeout(touch.timer);
      drag(false);
    },
    [],
  );

  return useRef({
    onStartShouldSetResponder: () => true,
    onResponderGrant({ nativeEvent: { locationX, pageX, pageY } }: GestureResponderEvent) {
      touch.left = pageX - locationX;
      touch.x = locationX;
      touch.start = { x: pageX, y: pageY };
      touch.timer = setTimeout(() => {
        touch.isHeld = true;
        latest.current.onMove(touch.x);
      }, HOLD_MS);
    },
    onResponderMove({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
      touch.x = pageX - touch.left;
      if (!touch.isHeld) return;
      latest.current.onMove(touch.x);
      const across = Math.abs(pageX - touch.start.x);
      if (across >= DRAG_DISTANCE && across >= Math.abs(pageY - touch.start.y)) drag(true);
    },
    onResponderRelease: end,
    onResponderTerminate: end,
    onResponderTerminationRequest: () => !touch.isDragging,
  }).current;
}
