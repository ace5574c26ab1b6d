import type { GestureResponderEvent } from 'react-native';

/** Shorter than on phones: whoever drives a browser by a script answers a new screen as fast as fingers tap twice. */
const AT_ONCE_MS = 50;

let lastAt = Number.NEGATIVE_INFINITY;

/**
 * Whether this press and the one before it are a double tap. A browser counts them itself, but patiently. A press by
 * the Enter key comes as the browser's own event.
 */
export function isSecondTap(event: GestureResponderEvent): boolean {
  const { detail, timeStamp } = (event.nativeEvent ?? event) as unknown as UIEvent;
  // A clock that is set anew may stand before the last press.
  const isAtOnce = Math.abs(timeStamp - lastAt) < AT_ONCE_MS;
  lastAt = timeStamp;
  return detail > 1 && isAtOnce;
}
