import type { Text } from 'react-native';

/** Tells how wide the text lies on the screen; at once where the native side knows it. */
export const layoutWidth = (text: Text, tell: (width: number) => void): void =>
  text.measure((_x, _y, width) => tell(width));
