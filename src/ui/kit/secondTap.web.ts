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
  const isAtOnce = timeStamp - lastAt < AT_ONCE_MS;
  lastAt = timeStamp;
  return detail > 1 && isAtOnce;
}
