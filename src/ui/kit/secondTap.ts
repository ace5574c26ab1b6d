import type { GestureResponderEvent } from 'react-native';
import { doubleTapWithin } from './doubleTap';

const isDouble = doubleTapWithin(250);

/** Whether this press and the one before it are a double tap. */
export const isSecondTap = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent): boolean =>
  isDouble(Date.now(), pageX, pageY);
