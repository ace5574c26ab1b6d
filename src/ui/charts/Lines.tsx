import { useEffect, useId, useRef } from 'react';
import { Animated, Easing, View } from 'react-native';
import Svg, { LinearGradient, Path, Stop } from 'react-native-svg';
import { NATIVE_DRIVER } from '@/ui/kit/motion';

interface LinesProps {
  paths: readonly string[];
  /** Colour values, one for each path. */
  colors: readonly string[];
  width: number;
  height: number;
  stroke: number;
  /** Fills the area below the first line with a fading colour. */
  isFilled?: boolean;
  /**
   * Duration in milliseconds of the animation that reveals the lines from left to right. It runs again whenever
   * `animationKey` changes.
   */
  duration: number;
  animationKey: unknown;
}

/** Alpha 100 of 255. */
const FILL = 0.39;

/** Draws the lines, the first one on top. */
export function Lines({ paths, colors, width, height, stroke, isFilled = false, duration, animationKey }: LinesProps) {
  const fill = useId();
  const progress = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    progress.setValue(0);
    const animation = Animated.timing(progress, {
      toValue: 1,
      duration,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: NATIVE_DRIVER,
    });
    animation.start();
    return () => animation.stop();
  }, [animationKey]);

  // The outer view slides in from the left and clips the drawing, which stays in place.
  const clipOffset = progress.interpolate({ inputRange: [0, 1], outputRange: [-width, 0] });
  return (
    <View aria-hidden style={{ width, height, overflow: 'hidden', pointerEvents: 'none' }}>
      <Animated.View style={{ overflow: 'hidden', transform: [{ translateX: clipOffset }] }}>
        <Animated.View style={{ transform: [{ translateX: Animated.multiply(clipOffset, -1) }] }}>
          <Svg height={height} width={width}>
            {isFilled ? (
              <>
                <LinearGradient id={fill} x1="0" x2="0" y1="0" y2="1">
                  <Stop offset={0} stopColor={colors[0]} stopOpacity={FILL} />
                  <Stop offset={0.7} stopColor={colors[0]} stopOpacity={0} />
                </LinearGradient>
                <Path d={`${paths[0]}V${height}H0Z`} fill={`url(#${fill})`} />
              </>
            ) : null}
            {[...paths.entries()].reverse().map(([index, d]) => (
              <Path d={d} fill="none" key={index} stroke={colors[index]} strokeLinecap="round" strokeWidth={stroke} />
            ))}
          </Svg>
        </Animated.View>
      </Animated.View>
    </View>
  );
}
