import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';

interface StoryPageProgressProps {
  /** The current page. */
  index: number;
  pageCount: number;
  visible: boolean;
  isPaused: boolean;
  /** How long each page is shown, in milliseconds. */
  time: number;
  /** Called once for each page, when its time is up. */
  onFinish: () => void;
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', gap: 4 },
  // Stories are light in both themes.
  bar: { flex: 1, height: 4, borderRadius: 2, overflow: 'hidden', backgroundColor: 'rgba(20, 18, 16, 0.2)' },
  run: { height: 4, borderRadius: 2, backgroundColor: '#1F1B17' },
});

/** Times the current page, and shows its progress. After a pause it continues with the time that was left. */
export function StoryPageProgress({ index, pageCount, visible, isPaused, time, onFinish }: StoryPageProgressProps) {
  const progress = useRef(new Animated.Value(0)).current;
  const page = useRef({ index, elapsed: 0, isFinished: false });
  const latest = useRef(onFinish);
  latest.current = onFinish;

  useEffect(() => {
    if (page.current.index !== index) {
      page.current = { index, elapsed: 0, isFinished: false };
      progress.setValue(0);
    }
    const current = page.current;
    if (!visible || isPaused || current.isFinished) return undefined;
    const startTime = Date.now();
    const remaining = Math.max(0, time - current.elapsed);
    Animated.timing(progress, {
      toValue: 1,
      duration: remaining,
      easing: Easing.linear,
      useNativeDriver: false,
    }).start();
    const timer = setTimeout(() => {
      current.isFinished = true;
      latest.current();
    }, remaining);
    return () => {
      clearTimeout(timer);
      progress.stopAnimation();
      current.elapsed += Date.now() - startTime;
    };
  }, [index, visible, isPaused, time]);

  const width = progress.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] });
  return (
    <View accessibilityLabel={`Page ${index + 1} of ${pageCount}`} accessibilityRole="image" style={styles.row}>
      {Array.from({ length: pageCount }, (_, bar) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: bars have no id
        <View key={bar} style={styles.bar}>
          <Animated.View style={[styles.run, { width: bar === index ? width : bar < index ? '100%' : 0 }]} />
        </View>
      ))}
    </View>
  );
}
