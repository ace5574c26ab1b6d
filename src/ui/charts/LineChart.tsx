import { useMemo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Svg, { Line } from 'react-native-svg';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { COLORS } from '@/ui/theme/themeConfig';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { Lines } from './Lines';
import { NoValues } from './NoValues';
import { datesAlong, type Plot, plot } from './plot';
import type { ChartPoint } from './thinLine';
import { SCRUB_STYLE, useScrub } from './useScrub';

export interface LineChartProps {
  /** What the line shows, for who can't see it. */
  label: string;
  /** Dates in milliseconds with their values, oldest first; nothing while they are loading. */
  points: readonly ChartPoint[] | undefined;
  /** A second, grey line on the same axes. */
  comparison?: readonly ChartPoint[];
  /** `Success`, or `Error` for a loss. */
  color?: ColorToken;
  /** Lets the colour run out below the line. */
  isFilled?: boolean;
  /** Of the lines; the dates below take `DATES_HEIGHT` more. */
  height?: number;
  /** What stands below and in place of the line keeps this distance to both edges; 0 where the chart has margins. */
  margin?: number;
  /** How many dates stand below; none with 0. */
  dates?: number;
  formatDate?: (date: number) => string;
  /** Two lines of text beside the point that a finger reads. */
  describe?: (place: number) => readonly [value: string, date: string];
  /** Place in `points` of the one under the finger; nothing once it has left. */
  onRead?: (place: number | undefined) => void;
  /** The list or page around must not scroll while it is true. A `ScrollViewProvider` knows by itself. */
  onDrag?: (isDragging: boolean) => void;
  /** Stands there without a point. */
  emptyText?: string;
  /** How long the lines take to come in. */
  duration?: number;
}

export const DATES_HEIGHT = 24;
const STROKE = 2;
const DOT = 10;
const RING = 2;

const styles = StyleSheet.create({
  dates: {
    height: DATES_HEIGHT,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
  },
  single: { justifyContent: 'center' },
  marker: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  rest: { position: 'absolute', top: 0, bottom: 0, right: 0, opacity: 0.8 },
  rule: { position: 'absolute', top: 0, bottom: 0 },
  dot: { position: 'absolute', width: DOT + 2 * RING, height: DOT + 2 * RING, borderRadius: DOT, borderWidth: RING },
  tip: {
    position: 'absolute',
    paddingHorizontal: DIMENS.marginMedium,
    paddingVertical: DIMENS.mediumMargin,
    borderRadius: DIMENS.radius8,
  },
});

function Dot({ x, y, color }: { x: number; y: number; color: ColorToken }) {
  const theme = useTheme();
  const place = { left: x - DOT / 2 - RING, top: y - DOT / 2 - RING };
  return <View style={[styles.dot, place, { backgroundColor: theme[color], borderColor: theme[Color.BG] }]} />;
}

interface MarkerProps {
  x: number;
  y: number;
  width: number;
  height: number;
  color: ColorToken;
  texts?: readonly [value: string, date: string];
}

/** Hides what came after the point that is read. Its texts stand on the side that has more room. */
function Marker({ x, y, width, height, color, texts }: MarkerProps) {
  const theme = useTheme();
  const aside = x < width / 2 ? { left: x + DIMENS.marginMedium } : { right: width - x + DIMENS.marginMedium };
  return (
    <View style={styles.marker}>
      <View style={[styles.rest, { left: x, backgroundColor: theme[Color.BG] }]} />
      <Svg height={height} style={[styles.rule, { left: x - 1 }]} width={2}>
        <Line stroke={theme[Color.Border2]} strokeDasharray="2 3" strokeWidth={2} x1={1} x2={1} y1={0} y2={height} />
      </Svg>
      <Dot color={color} x={x} y={y} />
      {texts ? (
        <View style={[styles.tip, aside, { top: height / 2, backgroundColor: theme[Color.ConrastBG] }]}>
          <TextView color={Color.ContrastText} type={TextType.Tag2}>
            {texts[0]}
          </TextView>
          <TextView color={Color.ContrastText} type={TextType.Tag}>
            {texts[1]}
          </TextView>
        </View>
      ) : null}
    </View>
  );
}

function Dates({ texts, margin }: { texts: readonly string[]; margin: number }) {
  return (
    <View style={[styles.dates, { paddingHorizontal: margin }, texts.length === 1 && styles.single]}>
      {texts.map((text, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a date is known by its place, and two may read alike
        <TextView color={Color.Text4} key={index} type={TextType.Tag}>
          {text}
        </TextView>
      ))}
    </View>
  );
}

const NO_POINTS: readonly ChartPoint[] = [];

function LoadedChart({ plot: drawn, ...props }: LineChartProps & { plot: Plot; width: number; height: number }) {
  const { points = NO_POINTS, color = Color.Success, width, height, duration = 2000, describe } = props;
  const theme = useTheme();
  const [touched, setTouched] = useState<number>();
  const scrub = useScrub({
    onDrag: props.onDrag,
    onMove(x) {
      const place = x === undefined ? undefined : drawn.nearest(Math.max(0, Math.min(x, width)));
      if (place === touched) return;
      setTouched(place);
      props.onRead?.(place);
    },
  });
  const point = touched === undefined ? undefined : points[touched];
  const [single] = points.length === 1 ? points : [];
  const x = drawn.across((point ?? single)?.x ?? 0);
  return (
    <View {...scrub} style={[{ height }, SCRUB_STYLE]}>
      <Lines
        colors={[theme[color], COLORS.grey400]}
        duration={duration}
        height={height}
        isFilled={props.isFilled}
        paths={drawn.paths}
        animationKey={points}
        stroke={STROKE}
        width={width}
      />
      {single && !point ? (
        <View style={styles.marker}>
          <Dot color={color} x={x} y={drawn.heightAt(x)} />
        </View>
      ) : null}
      {point && touched !== undefined ? (
        <Marker color={color} height={height} texts={describe?.(touched)} width={width} x={x} y={drawn.heightAt(x)} />
      ) : null}
    </View>
  );
}

/**
 * How something went over time: a smooth line from edge to edge of its place, with dates below. A finger that rests on
 * it, or a pressed mouse, reads the nearest day. Loading, empty and drawn it is equally high.
 */
export function LineChart(props: LineChartProps) {
  const { label, points, comparison, height = 220, margin = DIMENS.margin, dates = 4, formatDate } = props;
  const { emptyText = 'No values yet' } = props;
  const [width, setWidth] = useState(useWindowDimensions().width);
  const drawn = useMemo(
    () => plot([points ?? NO_POINTS, comparison ?? NO_POINTS], { width, height, stroke: STROKE }),
    [points, comparison, width, height],
  );
  const framed = { marginHorizontal: margin };
  const whole = height + (dates ? DATES_HEIGHT : 0);
  if (!points) {
    return (
      <View accessibilityLabel="Loading" accessibilityRole="progressbar" style={framed}>
        <Placeholder style={{ height: whole }} />
      </View>
    );
  }
  if (points.length === 0) {
    return (
      <View style={framed}>
        <NoValues height={whole} text={emptyText} />
      </View>
    );
  }
  return (
    <View
      accessibilityLabel={label}
      accessibilityRole="image"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <LoadedChart {...props} height={height} plot={drawn} width={width} />
      {dates ? <Dates margin={margin} texts={datesAlong(drawn.span, dates, formatDate)} /> : null}
    </View>
  );
}
