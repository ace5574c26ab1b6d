import type { GestureResponderEvent } from 'react-native';

const DOUBLE_TAP_MS = 250;
/** Whoever drives a browser by a script answers a new screen as fast as fingers tap twice. */
const DOUBLE_TAP_BY_TOUCH_MS = 50;

/**
 * A browser counts the clicks of a double tap itself, but patiently, and also where the finger moves on. The place is
 * that in the window: what the first half brings up may scroll the page under the finger. A press by the Enter key comes
 * as the browser's own event, without a place.
 */
export function tapOf(event: GestureResponderEvent) {
  const press = (event.nativeEvent ?? event) as unknown as PointerEvent | GestureResponderEvent['nativeEvent'];
  // What is no control hears of the finger alone, which nobody has counted.
  if ('timestamp' in press) return { at: press.timestamp, x: press.pageX, y: press.pageY, within: DOUBLE_TAP_MS };
  const limit = press.pointerType === 'mouse' ? DOUBLE_TAP_MS : DOUBLE_TAP_BY_TOUCH_MS;
  return { at: press.timeStamp, x: press.clientX, y: press.clientY, within: press.detail > 1 ? limit : 0 };
}
