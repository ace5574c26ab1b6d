import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { useTheme } from '@/ui/theme/ThemeContext';
import { GradientV2 } from '@/ui/widgets/GradientV2';

interface InkCardProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const styles = StyleSheet.create({ card: { borderRadius: DIMENS.mediumBorderRadius, overflow: 'hidden' } });

/** The dark card for the value of the user's investments, in both themes. */
export function InkCard({ style, children }: InkCardProps) {
  const theme = useTheme();
  return (
    <GradientV2
      colors={[theme[Color.BG35], theme[Color.BG36]]}
      otherProps={{ useAngle: true, angle: 165 }}
      style={[styles.card, style]}
    >
      <Ground is="night">{children}</Ground>
    </GradientV2>
  );
}
