import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { useTheme } from '@/ui/theme/ThemeContext';
import { useFootBar } from './footBars';
import { Gradient } from './Gradient';

export interface BottomBarProps {
  height?: number;
  showShadow?: boolean;
  children?: ReactNode;
}

const SHADOW_HEIGHT = 6;

const styles = StyleSheet.create({
  shadow: { position: 'absolute', top: -SHADOW_HEIGHT, height: SHADOW_HEIGHT, width: '100%', pointerEvents: 'none' },
});

/** The strip at a screen's foot that holds its main actions. */
export function BottomBar({ height = 60, showShadow = false, children }: BottomBarProps) {
  const theme = useTheme();
  const foot = useFootBar();
  return (
    <View ref={foot} style={{ height, width: '100%', backgroundColor: theme[Color.BG4] }}>
      {children}
      {showShadow ? <Gradient colors={['rgba(0,0,0,0)', 'rgba(0,0,0,0.03)']} style={styles.shadow} /> : null}
    </View>
  );
}
