import { useIsFocused, useRoute } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { afterTransition } from '@/app/navigation/transitions';

const styles = StyleSheet.create({ frame: { flex: 1 }, hidden: { visibility: 'hidden' } as ViewStyle });

/**
 * Wraps one screen. While another screen covers it, it is hidden, also from keyboard and screen readers, but it keeps
 * its size: otherwise a long list would lose its scroll position and render every row. Tests find the visible screen by
 * its `testID`, which contains the route's key and so its name.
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
