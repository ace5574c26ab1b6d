import type { GestureResponderEvent } from 'react-native';

/** The halves of a double tap are closer than this. */
export const AT_ONCE_MS = 250;

/** When and where something was pressed, and whether it may be the second half of a double tap. */
export const tapOf = ({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent) => ({
  at: Date.now(),
  x,
  y,
  mayBeSecond: true,
});
