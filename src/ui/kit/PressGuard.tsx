import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useJustChanged, useJustShown } from './useJustChanged';

interface PressGuardProps {
  /** Names what a press does. */
  does: string;
  /**
   * The action cannot be undone. The button then also ignores presses for a moment after its screen has opened, since
   * the user may have double-tapped the button that led there.
   */
  isIrreversible?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const styles = StyleSheet.create({ ignoresPresses: { pointerEvents: 'box-only' } });

/**
 * Put it around a button that acts at once, and whose action may change when the page reads its data again. After such
 * a change it ignores presses for a moment, since they were meant for the previous action.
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
