import type { GestureResponderEvent } from 'react-native';

/** Two taps within this time can be a double tap. */
const DOUBLE_TAP_MS = 250;

/**
 * Time and position of a press, and how soon after another press it counts as the second half of a double tap. The time
 * is that of the touch, not of its handling: a busy phone handles two separate taps at once.
 */
export const tapOf = ({ nativeEvent: { pageX: x, pageY: y, timestamp } }: GestureResponderEvent) => ({
  at: timestamp,
  x,
  y,
  within: DOUBLE_TAP_MS,
});
