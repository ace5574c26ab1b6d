import type { GestureResponderEvent } from 'react-native';

const DOUBLE_TAP_MS = 250;
/** Browser tests tap on a new screen as soon as it is there, so the limit for touch is lower. */
const DOUBLE_TAP_BY_TOUCH_MS = 50;

/**
 * Browsers count the clicks of a double tap themselves (`detail`), but with a long time limit and also when the pointer
 * has moved. The position is relative to the window, since the first tap may scroll the page. A press of the Enter key
 * arrives as the browser's own event, without a position.
 */
export function tapOf(event: GestureResponderEvent) {
  const press = (event.nativeEvent ?? event) as unknown as PointerEvent | GestureResponderEvent['nativeEvent'];
  // Views that are not controls get a touch event, which has no click count.
  if ('timestamp' in press) return { at: press.timestamp, x: press.pageX, y: press.pageY, within: DOUBLE_TAP_MS };
  const limit = press.pointerType === 'mouse' ? DOUBLE_TAP_MS : DOUBLE_TAP_BY_TOUCH_MS;
  return { at: press.timeStamp, x: press.clientX, y: press.clientY, within: press.detail > 1 ? limit : 0 };
}
