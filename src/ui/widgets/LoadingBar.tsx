import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { NATIVE_DRIVER } from '@/ui/kit/motion';
import { useTheme } from '@/ui/theme/ThemeContext';

const styles = StyleSheet.create({
  track: { position: 'absolute', top: 0, left: 0, right: 0, height: 3, overflow: 'hidden' },
  bar: { width: '40%', height: '100%' },
});

/** A moving bar at the top of a web page that is loading. */
export function LoadingBar() {
  const theme = useTheme();
  const [width, setWidth] = useState(0);
  const progress = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const timing = { toValue: 1, duration: 1200, easing: Easing.inOut(Easing.quad), useNativeDriver: NATIVE_DRIVER };
    const running = Animated.loop(Animated.timing(progress, timing));
    running.start();
    return () => running.stop();
  }, [progress]);
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [-0.4 * width, width] });
  return (
    <View
      accessibilityLabel="Loading"
      accessibilityRole="progressbar"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={styles.track}
    >
      <Animated.View style={[styles.bar, { backgroundColor: theme[Color.Primary], transform: [{ translateX }] }]} />
    </View>
  );
}
