import type { ViewStyle } from 'react-native';
import { isAndroid } from '@/services/platformChecks';

/**
 * Android's ripple is hardly visible on most backgrounds, so a pressed control also dims. The filter keeps the ripple
 * within rounded corners and does not override the caller's opacity.
 */
export const PRESSED: ViewStyle = isAndroid() ? { filter: [{ opacity: 0.8 }] } : { opacity: 0.5 };

/** Press feedback starts only after this time: most touches that move before that only scroll the page. */
export const PRESS_DELAY_MS = 50;

/** In the foreground, so that no background hides the ripple; half transparent, so that the text stays readable. */
export const RIPPLE = { borderless: false, foreground: true, alpha: 0.4 };
