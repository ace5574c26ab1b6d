import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useJustChanged } from './useJustChanged';

interface SteadyProps {
  /** Names what a press does. */
  does: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const styles = StyleSheet.create({ resting: { pointerEvents: 'box-only' } });

/**
 * Around a button that decides something at once, and that may come to do something else when the page reads its data
 * again: whoever was about to press it, or is pressing it, has decided nothing.
 */
export function Steady({ does, style, children }: SteadyProps) {
  const isNew = useJustChanged(does);
  return (
    <View key={does} style={[style, isNew && styles.resting]}>
      {children}
    </View>
  );
}
