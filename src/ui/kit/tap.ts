import type { GestureResponderEvent } from 'react-native';

/** The halves of a double tap are closer than this. */
const DOUBLE_TAP_MS = 250;

/**
 * When and where something was pressed, and within which time after another press it is the second half of a double tap.
 * The finger's own time counts: a phone that stalls handles two separate taps at once.
 */
export const tapOf = ({ nativeEvent: { pageX: x, pageY: y, timestamp } }: GestureResponderEvent) => ({
  at: timestamp,
  x,
  y,
  within: DOUBLE_TAP_MS,
});
