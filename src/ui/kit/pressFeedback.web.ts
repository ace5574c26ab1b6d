import type { ViewStyle } from 'react-native';

/** Browsers have no ripple, so a pressed control dims. A filter does not override the caller's opacity. */
export const PRESSED = { filter: 'opacity(0.6)' } as unknown as ViewStyle;

export const PRESS_DELAY_MS = 0;

export const RIPPLE = {};
