import type { GestureResponderEvent } from 'react-native';

/** Shorter than on phones: whoever drives a browser by a script answers a new screen as fast as fingers tap twice. */
export const AT_ONCE_MS = 50;

/**
 * A browser counts the clicks of a double tap itself, but patiently, and also where the finger moves on. The place is
 * that in the window: what the first half brings up may scroll the page under the finger. A press by the Enter key comes
 * as the browser's own event, without a place.
 */
export function tapOf(event: GestureResponderEvent) {
  const { timeStamp: at, clientX: x, clientY: y, detail } = (event.nativeEvent ?? event) as unknown as MouseEvent;
  return { at, x, y, mayBeSecond: detail > 1 };
}
