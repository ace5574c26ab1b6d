import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { useFootBar } from '@/ui/kit/footBars';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const styles = StyleSheet.create({
  bar: { padding: DIMENS.paddingMedium, paddingHorizontal: DIMENS.padding, borderTopWidth: DIMENS.borderWidth },
});

interface FootBarProps {
  /** Lies on the page itself: for ways on that are no next step. */
  isPlain?: boolean;
  children: ReactNode;
}

/** The strip at a screen's foot that is as high as its buttons. */
export function FootBar({ isPlain = false, children }: FootBarProps) {
  const theme = useTheme();
  const foot = useFootBar();
  const [ground, line] = isPlain ? [Color.BG, Color.BG] : [Color.BG4, Color.Border1];
  return (
    <View ref={foot} style={[styles.bar, { backgroundColor: theme[ground], borderTopColor: theme[line] }]}>
      {children}
    </View>
  );
}
