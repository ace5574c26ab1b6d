import type { GestureResponderEvent } from 'react-native';
import { isSecondTap } from './secondTap';

let pressed: unknown;

/**
 * A double tap presses once: true for its second half where the first has put something else under the finger. Two
 * quick taps on one thing, or on things side by side, both count.
 */
export function isEcho(event: GestureResponderEvent): boolean {
  if (isSecondTap(event) && event.currentTarget !== pressed) return true;
  pressed = event.currentTarget;
  return false;
}
