import { useIsFocused, useRoute } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { afterTransition } from '@/app/navigation/transitions';

const styles = StyleSheet.create({ frame: { flex: 1 }, hidden: { visibility: 'hidden' } as ViewStyle });

/**
 * Holds one screen. While another covers it, it is neither drawn nor reached by keyboard or screen reader, but it
 * keeps its size: a long list would lose its place, and draw every row. Its key, which begins with the
 * route's name, tells a test which one is in view.
 */
export function ScreenFrame({ children }: { children: ReactNode }) {
  const { key } = useRoute();
  const isFocused = useIsFocused();
  const [isCovered, setCovered] = useState(false);
  useEffect(() => {
    if (!isFocused) return afterTransition(() => setCovered(true));
    setCovered(false);
    return undefined;
  }, [isFocused]);
  return (
    <View style={[styles.frame, isCovered && !isFocused && styles.hidden]} testID={`screen ${key}`}>
      {children}
    </View>
  );
}
