import type { ViewStyle } from 'react-native';

/** Phones show a press themselves: a ripple on Android, the opacity of the pressable on iOS. */
export const PRESSED: ViewStyle | null = null;
