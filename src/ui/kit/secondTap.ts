import type { GestureResponderEvent } from 'react-native';

const AT_ONCE_MS = 250;
const SAME_PLACE = 20;

let last = { at: 0, x: 0, y: 0 };

/** Whether this press and the one before it are a double tap. */
export function isSecondTap({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent): boolean {
  const before = last;
  last = { at: Date.now(), x, y };
  return last.at - before.at < AT_ONCE_MS && Math.hypot(x - before.x, y - before.y) < SAME_PLACE;
}
