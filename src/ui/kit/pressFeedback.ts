import type { ViewStyle } from 'react-native';
import { isAndroid } from '@/services/platformChecks';

/**
 * Android's ripple has a colour that few grounds let through, so what is pressed dims as well; the filter also keeps the
 * ripple within rounded corners, and leaves the caller's opacity alone.
 */
export const PRESSED: ViewStyle = isAndroid() ? { filter: [{ opacity: 0.8 }] } : { opacity: 0.5 };

/** So long may a finger rest on a piece before it shows: most that move then only scroll the page. */
export const PRESS_DELAY_MS = 50;

/** The ripple lies in front, so that no fill hides it, and the words under it stay readable. */
export const RIPPLE = { borderless: false, foreground: true, alpha: 0.4 };
