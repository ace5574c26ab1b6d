import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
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

/** Ends of the gradient's line in the unit square: long enough for both colours to reach the corners. */
function alongAngle(degrees: number): { start: Point; end: Point } {
  const radians = (degrees * Math.PI) / 180;
  const [across, up] = [Math.sin(radians), Math.cos(radians)];
  const half = (Math.abs(across) + Math.abs(up)) / 2;
  return {
    start: { x: 0.5 - across * half, y: 0.5 + up * half },
    end: { x: 0.5 + across * half, y: 0.5 - up * half },
  };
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
  const line = otherProps?.useAngle
    ? alongAngle(otherProps.angle ?? 0)
    : { start: { x: startX, y: startY }, end: { x: endX, y: endY } };
  const [first = '#00000000', second = first, ...more] = colors;
  return (
    <LinearGradient colors={[first, second, ...more]} {...line} style={style}>
      {children}
    </LinearGradient>
  );
}
