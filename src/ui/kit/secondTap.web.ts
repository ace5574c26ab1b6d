import type { GestureResponderEvent } from 'react-native';

/** Whether this press and the one before it are a double tap: a browser counts them itself. */
export const isSecondTap = ({ nativeEvent }: GestureResponderEvent): boolean =>
  (nativeEvent as unknown as UIEvent).detail > 1;
