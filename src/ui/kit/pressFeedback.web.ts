import type { ViewStyle } from 'react-native';

/** A browser has no ripple. A filter leaves the opacity alone, which belongs to the caller's style. */
export const PRESSED = { filter: 'opacity(0.6)' } as unknown as ViewStyle;

export const PRESS_DELAY_MS = 0;

export const RIPPLE = {};
