import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface GradientProps {
  /** Start and stop. */
  colors: readonly [string, string];
  opacity?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function Gradient({ colors, opacity = 1, style, children }: GradientProps) {
  return (
    <LinearGradient colors={colors} style={[{ opacity }, style]}>
      {children}
    </LinearGradient>
  );
}
