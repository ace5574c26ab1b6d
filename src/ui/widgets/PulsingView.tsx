import { useEffect } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';

/** One animation for all shapes, so that they pulse together. It only runs while there are any. */
const opacityValue = new Animated.Value(1);
let mountedCount = 0;
const step = (toValue: number) =>
  Animated.timing(opacityValue, { toValue, duration: 700, useNativeDriver: true, isInteraction: false });
const pulse = Animated.loop(Animated.sequence([step(0.5), step(1)]));

/** A shape that pulses while something is loading. */
export function PulsingView({ style }: { style?: StyleProp<ViewStyle> }) {
  useEffect(() => {
    mountedCount += 1;
    if (mountedCount === 1) pulse.start();
    return () => {
      mountedCount -= 1;
      if (mountedCount === 0) pulse.reset();
    };
  }, []);
  return <Animated.View aria-hidden style={[{ opacity: opacityValue }, style]} />;
}
