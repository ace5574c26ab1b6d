import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { useFootBar, useFootGround } from '@/ui/kit/footBars';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const styles = StyleSheet.create({
  bar: { padding: DIMENS.paddingMedium, paddingHorizontal: DIMENS.padding, borderTopWidth: DIMENS.borderWidth },
});

/** The bar with the main buttons at the bottom of a screen, as high as its content. */
export function FootBar({ children }: { children: ReactNode }) {
  const theme = useTheme();
  const foot = useFootBar();
  const ground = useFootGround(theme[Color.BG4]);
  return (
    <View ref={foot} style={[styles.bar, ground, { borderTopColor: theme[Color.Border1] }]}>
      {children}
    </View>
  );
}
