import type { ViewStyle } from 'react-native';
import { isAndroid } from '@/services/platformChecks';

/**
 * Android's ripple has a colour that few grounds let through, so what is pressed dims as well; the filter also keeps the
 * ripple within rounded corners. The opacity stays the caller's, and that of the pressable on iOS.
 */
export const PRESSED: ViewStyle | null = isAndroid() ? { filter: [{ opacity: 0.6 }] } : null;

/** So long may a finger rest on a piece before it shows: most that move then only scroll the page. */
export const PRESS_DELAY_MS = 50;
