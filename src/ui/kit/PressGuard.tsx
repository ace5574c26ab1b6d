import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useJustChanged, useJustShown } from './useJustChanged';

interface PressGuardProps {
  /** Names what a press does. */
  does: string;
  /** It can't be taken back: a second tap on what has led to its screen doesn't press it either. */
  isIrreversible?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const styles = StyleSheet.create({ ignoresPresses: { pointerEvents: 'box-only' } });

/**
 * Around a button that decides something at once, and that may come to do something else when the page reads its data
 * again: whoever was about to press it, or is pressing it, has decided nothing.
 */
export function PressGuard({ does, isIrreversible = false, style, children }: PressGuardProps) {
  const hasChanged = useJustChanged(does);
  const hasJustAppeared = useJustShown(isIrreversible);
  return (
    <View key={does} style={[style, (hasChanged || hasJustAppeared) && styles.ignoresPresses]}>
      {children}
    </View>
  );
}
