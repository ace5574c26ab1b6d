import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Color } from '@/names/colors';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { useFootBar, useFootGround } from './footBars';

export interface BottomBarProps {
  height?: number;
  children?: ReactNode;
}

/** The bar with the main buttons at the bottom of a screen, at least `height` high. `FootBar` fits its content. */
export function BottomBar({ height = 60, children }: BottomBarProps) {
  const theme = useTheme();
  const foot = useFootBar();
  const ground = useFootGround(theme[Color.BG4]);
  const line = { borderTopWidth: DIMENS.borderWidth, borderTopColor: theme[Color.Border1] };
  return (
    <View ref={foot} style={[{ minHeight: height, width: '100%' }, ground, line]}>
      {children}
    </View>
  );
}
