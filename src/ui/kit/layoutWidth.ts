import type { Text } from 'react-native';

/** Calls back with the width of a text on the screen, synchronously where the native side allows it. */
export const layoutWidth = (text: Text, tell: (width: number) => void): void =>
  text.measure((_x, _y, width) => tell(width));
