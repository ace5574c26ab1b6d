import type { GestureResponderEvent } from 'react-native';
import { isSecondTap } from './secondTap';

let pressed: { piece?: unknown; label?: string } = {};

/**
 * A double tap presses once: true for its second half where the first has put something else under the finger, be it
 * the same piece with a new label. Two quick taps on one thing, or on things side by side, both count.
 */
export function isEcho(event: GestureResponderEvent, label?: string): boolean {
  const isSame = event.currentTarget === pressed.piece && label === pressed.label;
  if (isSecondTap(event) && !isSame) return true;
  pressed = { piece: event.currentTarget, label };
  return false;
}
