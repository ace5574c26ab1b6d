import type { GestureResponderEvent } from 'react-native';
import { doubleTapWithin } from './doubleTap';

/** Shorter than on phones: whoever drives a browser by a script answers a new screen as fast as fingers tap twice. */
const isDouble = doubleTapWithin(50);

/**
 * Whether this press and the one before it are a double tap. A browser counts them itself, but patiently, and wherever
 * the finger goes. A press by the Enter key comes as the browser's own event.
 */
export function isSecondTap(event: GestureResponderEvent): boolean {
  const { detail, timeStamp, pageX, pageY } = (event.nativeEvent ?? event) as unknown as MouseEvent;
  return isDouble(timeStamp, pageX, pageY) && detail > 1;
}
