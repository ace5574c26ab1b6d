import { useContext, useEffect, useRef } from 'react';
import type { GestureResponderEvent, ViewStyle } from 'react-native';
import { ScrollContext } from '@/ui/kit/ScrollViewProvider';

/** A shorter touch may be the start of scrolling. */
const HOLD = 30;
/** Pixels that make a move. */
const SIDEWAYS = 4;

/**
 * For a browser: only moves up and down scroll the page, a pager leaves a mouse alone that drags here, and dragging
 * selects no text, which would end it.
 */
export const SCRUB_STYLE = { touchAction: 'pan-y', userSelect: 'none', cursor: 'crosshair' } as unknown as ViewStyle;

interface Finger {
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
  const finger = useRef<Finger>({ start: { x: 0, y: 0 }, left: 0, x: 0, isHeld: false, isDragging: false }).current;

  const drag = (isDragging: boolean) => {
    if (finger.isDragging === isDragging) return;
    finger.isDragging = isDragging;
    latest.current.onDrag?.(isDragging);
    latest.current.scroll?.toggleScroll(!isDragging);
  };
  const end = () => {
    clearTimeout(finger.timer);
    drag(false);
    if (finger.isHeld) latest.current.onMove(undefined);
    finger.isHeld = false;
  };
  // A page whose chart goes away under the finger must scroll again.
  useEffect(
    () => () => {
      clearTimeout(finger.timer);
      drag(false);
    },
    [],
  );

  return useRef({
    onStartShouldSetResponder: () => true,
    onResponderGrant({ nativeEvent: { locationX, pageX, pageY } }: GestureResponderEvent) {
      finger.left = pageX - locationX;
      finger.x = locationX;
      finger.start = { x: pageX, y: pageY };
      finger.timer = setTimeout(() => {
        finger.isHeld = true;
        latest.current.onMove(finger.x);
      }, HOLD);
    },
    onResponderMove({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
      finger.x = pageX - finger.left;
      if (!finger.isHeld) return;
      latest.current.onMove(finger.x);
      const across = Math.abs(pageX - finger.start.x);
      if (across >= SIDEWAYS && across >= Math.abs(pageY - finger.start.y)) drag(true);
    },
    onResponderRelease: end,
    onResponderTerminate: end,
    onResponderTerminationRequest: () => !finger.isDragging,
  }).current;
}
