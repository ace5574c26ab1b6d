import { arc } from 'd3-shape';
import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import Svg, { Circle, G, Path } from 'react-native-svg';
import { Color } from '@/names/colors';
import { useTheme } from '@/ui/theme/ThemeContext';
import { type ChartPart, labelAnglesOf, type Slice, slicesOf } from './slices';

export interface RingProps {
  parts: readonly ChartPart[];
  /** Diameter of the ring, without its labels. */
  size?: number;
  thickness?: number;
  /** Space between two parts. */
  gap?: number;
  /** A label outside each part, at its middle. Labels add `LABEL_ROOM` on each side of the ring. */
  renderLabel?: (slice: Slice) => ReactNode;
  /** Distance from the ring's edge to the middle of a label at its side; wide labels need more. */
  labelAway?: number;
  /** Screen-reader label; leave it out if a legend says the same. */
  label?: string;
  /** Shown in the middle of the ring. */
  children?: ReactNode;
}

const RING_SIZE = 112;
const LABEL_ROOM = 40;
const THICKNESS = 16;
const LABEL_WIDTH = 80;
/** Distance from the ring's edge to the middle of a label above or below it. */
const LABEL_AWAY = 24;

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  label: { position: 'absolute', width: LABEL_WIDTH, height: 24, alignItems: 'center', justifyContent: 'center' },
});

/** Animates from 0 to 1, again whenever `restartKey` changes. */
function useProgress(restartKey: unknown): number {
  const [progress, setProgress] = useState(0);
  useEffect(() => {
    const value = new Animated.Value(0);
    value.addListener((state) => setProgress(state.value));
    const animation = Animated.timing(value, {
      toValue: 1,
      duration: 700,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    });
    animation.start();
    return () => animation.stop();
  }, [restartKey]);
  return progress;
}

/** The parts of a whole as a ring, clockwise from the top. Without parts the ring is grey. */
export function Ring(props: RingProps) {
  const { parts, size = RING_SIZE, thickness = THICKNESS, gap = 2, renderLabel, label } = props;
  const { labelAway = LABEL_AWAY } = props;
  const theme = useTheme();
  const progress = useProgress(parts);
  const slices = useMemo(() => slicesOf(parts), [parts]);
  const shown = slices.filter(({ from, to }) => to > from);
  const radius = size / 2;
  const room = renderLabel ? LABEL_ROOM : 0;
  const path = arc<Slice>()
    .innerRadius(radius - thickness)
    .outerRadius(radius)
    .startAngle(({ from }) => from * progress)
    .endAngle(({ to }) => to * progress)
    .padAngle(shown.length > 1 ? gap / radius : 0)
    .padRadius(radius);
  const center = radius + room;
  const labels = shown.flatMap((slice) => {
    const content = renderLabel?.(slice);
    return content ? [{ slice, content }] : [];
  });
  const angles = labelAnglesOf(labels.map(({ slice }) => slice));
  return (
    <View
      accessibilityLabel={label}
      accessibilityRole={label ? 'image' : undefined}
      aria-hidden={!label && !props.children && !renderLabel}
      style={{ width: 2 * center, height: 2 * center }}
    >
      <Svg height={2 * center} width={2 * center}>
        <G x={center} y={center}>
          {shown.length === 0 ? (
            <Circle fill="none" r={radius - thickness / 2} stroke={theme[Color.InputBg]} strokeWidth={thickness} />
          ) : null}
          {shown.map((slice) => (
            <Path d={path(slice) ?? ''} fill={theme[slice.color]} key={slice.place} />
          ))}
        </G>
      </Svg>
      {labels.map(({ slice, content }, index) => {
        const angle = angles[index]!;
        const left = center + Math.sin(angle) * (radius + labelAway) - LABEL_WIDTH / 2;
        const top = center - Math.cos(angle) * (radius + LABEL_AWAY) - 12;
        return (
          <View key={slice.place} style={[styles.label, { left, top }]}>
            {content}
          </View>
        );
      })}
      {props.children ? <View style={styles.middle}>{props.children}</View> : null}
    </View>
  );
}
