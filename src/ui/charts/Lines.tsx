import { useEffect, useRef } from 'react';
import { Animated, Easing, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { NATIVE_DRIVER } from '@/ui/kit/motion';

interface LinesProps {
  paths: readonly string[];
  /** Colour values, one for each path. */
  colors: readonly string[];
  width: number;
  height: number;
  stroke: number;
  /** How long the lines take to come in from the left, in milliseconds; each new `sign` lets them come in anew. */
  duration: number;
  sign: unknown;
}

/** Drawn lines, the first on top. */
export function Lines({ paths, colors, width, height, stroke, duration, sign }: LinesProps) {
  const shown = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    shown.setValue(0);
    const coming = Animated.timing(shown, {
      toValue: 1,
      duration,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: NATIVE_DRIVER,
    });
    coming.start();
    return () => coming.stop();
  }, [sign]);

  // The window moves in from the left while the drawing stands still behind it.
  const window = shown.interpolate({ inputRange: [0, 1], outputRange: [-width, 0] });
  return (
    <View aria-hidden style={{ width, height, overflow: 'hidden', pointerEvents: 'none' }}>
      <Animated.View style={{ overflow: 'hidden', transform: [{ translateX: window }] }}>
        <Animated.View style={{ transform: [{ translateX: Animated.multiply(window, -1) }] }}>
          <Svg height={height} width={width}>
            {[...paths.entries()].reverse().map(([index, d]) => (
              <Path d={d} fill="none" key={index} stroke={colors[index]} strokeLinecap="round" strokeWidth={stroke} />
            ))}
          </Svg>
        </Animated.View>
      </Animated.View>
    </View>
  );
}
