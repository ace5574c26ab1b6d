import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';

interface StoryPageProgressProps {
  /** The current page. */
  index: number;
  pageCount: number;
  visible: boolean;
  isPaused: boolean;
  /** Of each page, in milliseconds. */
  time: number;
  /** Once for each page that has run out. */
  onFinish: () => void;
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', gap: 4 },
  // Stories are light in both themes.
  bar: { flex: 1, height: 4, borderRadius: 2, overflow: 'hidden', backgroundColor: 'rgba(20, 18, 16, 0.2)' },
  run: { height: 4, borderRadius: 2, backgroundColor: '#1F1B17' },
});

/** Lets the current page run, and shows how far it is. After a pause it goes on with the time that was left. */
export function StoryPageProgress({ index, pageCount, visible, isPaused, time, onFinish }: StoryPageProgressProps) {
  const share = useRef(new Animated.Value(0)).current;
  const page = useRef({ index, ran: 0, isFinished: false });
  const latest = useRef(onFinish);
  latest.current = onFinish;

  useEffect(() => {
    if (page.current.index !== index) {
      page.current = { index, ran: 0, isFinished: false };
      share.setValue(0);
    }
    const own = page.current;
    if (!visible || isPaused || own.isFinished) return undefined;
    const begun = Date.now();
    const left = Math.max(0, time - own.ran);
    Animated.timing(share, { toValue: 1, duration: left, easing: Easing.linear, useNativeDriver: false }).start();
    const timer = setTimeout(() => {
      own.isFinished = true;
      latest.current();
    }, left);
    return () => {
      clearTimeout(timer);
      share.stopAnimation();
      own.ran += Date.now() - begun;
    };
  }, [index, visible, isPaused, time]);

  const width = share.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] });
  return (
    <View accessibilityLabel={`Page ${index + 1} of ${pageCount}`} accessibilityRole="image" style={styles.row}>
      {Array.from({ length: pageCount }, (_, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its place
        <View key={place} style={styles.bar}>
          <Animated.View style={[styles.run, { width: place === index ? width : place < index ? '100%' : 0 }]} />
        </View>
      ))}
    </View>
  );
}
