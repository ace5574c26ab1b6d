import { useContext, useEffect, useRef } from 'react';
import type { GestureResponderEvent, ViewStyle } from 'react-native';
import { ScrollContext } from '@/ui/kit/ScrollViewProvider';

/** A shorter touch may be the start of scrolling. */
const HOLD_MS = 30;
/** Pixels that a touch must move to count as a drag. */
const DRAG_DISTANCE = 4;

/**
 * For browsers: only vertical moves scroll the page, a pager ignores mouse drags that start here, and dragging selects
 * no text, which would end the drag.
 */
export const SCRUB_STYLE = { touchAction: 'pan-y', userSelect: 'none', cursor: 'crosshair' } as unknown as ViewStyle;

interface Touch {
  timer?: ReturnType<typeof setTimeout>;
  start: { x: number; y: number };
  /** Left edge of the chart on the page. */
  left: number;
  x: number;
  isHeld: boolean;
  isDragging: boolean;
}

interface Listeners {
  /** Called with the distance from the chart's left edge, and with undefined when the touch has ended. */
  onMove: (x: number | undefined) => void;
  onDrag?: (isDragging: boolean) => void;
}

/**
 * Reports the position of a touch or a pressed mouse that lasts for a moment. Once it moves sideways, the page does not
 * scroll until it ends; `onDrag` and the surrounding `ScrollViewProvider` see to that. Vertical moves still scroll the
 * page.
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
  // If the chart is unmounted during a drag, the page must scroll again.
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
