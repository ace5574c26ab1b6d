import type { Text } from 'react-native';

/**
 * Calls back with the width of a text on the screen, synchronously where the native side allows it. A text inside
 * another text has no width of its own: it gets 0.
 */
export const layoutWidth = (text: Text, tell: (width: number) => void): void =>
  text.measure((_x, _y, width) => tell(width));
