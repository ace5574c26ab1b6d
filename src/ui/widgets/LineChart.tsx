import { scaleLinear } from 'd3-scale';
import { curveMonotoneX, line } from 'd3-shape';
import { memo, useEffect, useMemo, useRef } from 'react';
import { Animated, Easing, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { NATIVE_DRIVER } from '@/ui/kit/motion';
import { type ChartPoint, thinLine } from './thinLine';

export interface ChartLine {
  /** From left to right. */
  points: readonly ChartPoint[];
  /** A colour value. */
  color: string;
}

export interface LineChartProps {
  /** The first is the one that matters: it lies on top, and new points of it make the lines come in anew. */
  lines: readonly ChartLine[];
  width: number;
  height: number;
  /** How long the lines take to come in from the left, in milliseconds. */
  duration?: number;
}

const STROKE = 2;
/** Room for one point, in pixels: closer ones would only roughen the line. */
const POINT_ROOM = 5;

const extent = (values: readonly number[]): [number, number] => {
  let [low, high] = [Number.POSITIVE_INFINITY, Number.NEGATIVE_INFINITY];
  for (const value of values) {
    if (value < low) low = value;
    if (value > high) high = value;
  }
  return [low, high];
};

function drawLines(lines: readonly ChartLine[], width: number, height: number) {
  const thinned = lines.map(({ points, color }) => ({
    color,
    points: thinLine(points, Math.ceil(width / POINT_ROOM)),
  }));
  const all = thinned.flatMap(({ points }) => points);
  const across = scaleLinear(extent(all.map(({ x }) => x)), [0, width]);
  const up = scaleLinear(extent(all.map(({ y }) => y)), [height - STROKE, STROKE]);
  const path = line<ChartPoint>(
    ({ x }) => across(x),
    ({ y }) => up(y),
  ).curve(curveMonotoneX);
  return thinned.map(({ points, color }) => ({ color, d: path(points) ?? '' }));
}

/** Smooth lines over one pair of hidden axes, edge to edge. */
export const LineChart = memo(function LineChart({ lines, width, height, duration = 2000 }: LineChartProps) {
  const paths = useMemo(() => drawLines(lines, width, height), [lines, width, height]);
  const shown = useRef(new Animated.Value(0)).current;
  const first = lines[0]?.points;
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
  }, [first]);

  // The window moves in from the left while the drawing stands still behind it.
  const window = shown.interpolate({ inputRange: [0, 1], outputRange: [-width, 0] });
  return (
    <View aria-hidden style={{ width, height, overflow: 'hidden', pointerEvents: 'none' }}>
      <Animated.View style={{ overflow: 'hidden', transform: [{ translateX: window }] }}>
        <Animated.View style={{ transform: [{ translateX: Animated.multiply(window, -1) }] }}>
          <Svg height={height} width={width}>
            {[...paths].reverse().map(({ d, color }) => (
              <Path d={d} fill="none" key={color} stroke={color} strokeLinecap="round" strokeWidth={STROKE} />
            ))}
          </Svg>
        </Animated.View>
      </Animated.View>
    </View>
  );
});
