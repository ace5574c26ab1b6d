import { useEffect } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';

/** All of them breathe as one, and only while there are any. */
const strength = new Animated.Value(1);
let drawn = 0;
const step = (toValue: number) =>
  Animated.timing(strength, { toValue, duration: 700, useNativeDriver: true, isInteraction: false });
const breath = Animated.loop(Animated.sequence([step(0.5), step(1)]));

/** A shape that breathes while something is on its way. */
export function PulsingView({ style }: { style?: StyleProp<ViewStyle> }) {
  useEffect(() => {
    drawn += 1;
    if (drawn === 1) breath.start();
    return () => {
      drawn -= 1;
      if (drawn === 0) breath.reset();
    };
  }, []);
  return <Animated.View aria-hidden style={[{ opacity: strength }, style]} />;
}
