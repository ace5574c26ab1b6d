import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface GradientV2Props {
  colors: readonly string[];
  startX?: number;
  startY?: number;
  endX?: number;
  endY?: number;
  style?: StyleProp<ViewStyle>;
  /** `{ useAngle: true, angle: 165 }` draws along an angle in degrees, clockwise from "upwards". */
  otherProps?: { useAngle?: boolean; angle?: number };
  children?: ReactNode;
}

interface Point {
  x: number;
  y: number;
}

interface Box {
  width: number;
  height: number;
}

/** Ends of the gradient's line in the view's unit square: long enough for both colours to reach the corners. */
function alongAngle(degrees: number, { width, height }: Box): { start: Point; end: Point } {
  const radians = (degrees * Math.PI) / 180;
  const [across, down] = [Math.sin(radians), -Math.cos(radians)];
  const half = (Math.abs(across) * width + Math.abs(down) * height) / 2;
  const [x, y] = [(across * half) / (width || 1), (down * half) / (height || 1)];
  return { start: { x: 0.5 - x, y: 0.5 - y }, end: { x: 0.5 + x, y: 0.5 + y } };
}

export function GradientV2({
  colors,
  startX = 0.5,
  startY = 0,
  endX = 0.5,
  endY = 1,
  style,
  otherProps,
  children,
}: GradientV2Props) {
  const [box, setBox] = useState<Box>({ width: 1, height: 1 });
  const line = otherProps?.useAngle
    ? alongAngle(otherProps.angle ?? 0, box)
    : { start: { x: startX, y: startY }, end: { x: endX, y: endY } };
  const [first = '#00000000', second = first, ...more] = colors;
  return (
    <LinearGradient
      colors={[first, second, ...more]}
      {...line}
      onLayout={otherProps?.useAngle ? ({ nativeEvent }) => setBox(nativeEvent.layout) : undefined}
      style={style}
    >
      {children}
    </LinearGradient>
  );
}
