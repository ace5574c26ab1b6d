import type { ViewProps } from 'react-native';

export const INVISIBLE = 0;

/** In a browser, a screen reader turns the wheel by the keyboard. */
export const adjustable = (..._: unknown[]): ViewProps => ({});
