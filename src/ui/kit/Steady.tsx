import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useJustChanged, useJustCome } from './useJustChanged';

interface SteadyProps {
  /** Names what a press does. */
  does: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const styles = StyleSheet.create({ resting: { pointerEvents: 'box-only' } });

/**
 * Around a button that decides something at once, and that may come up under a finger, with its screen or in the place
 * of another button when the page reads its data again: whoever was about to press what stood there has decided nothing.
 */
export function Steady({ does, style, children }: SteadyProps) {
  const hasChanged = useJustChanged(does);
  const hasCome = useJustCome();
  return (
    <View key={does} style={[style, (hasChanged || hasCome) && styles.resting]}>
      {children}
    </View>
  );
}
