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
  /** Screen-reader label: what the line shows. */
  label: string;
  /** Dates in milliseconds with their values, oldest first; undefined while they are loading. */
  points: readonly ChartPoint[] | undefined;
  /** A second, grey line on the same axes. */
  comparison?: readonly ChartPoint[];
  /** `Success`, or `Error` for a loss. */
  color?: ColorToken;
  /** Fills the area below the line with a fading colour. */
  isFilled?: boolean;
  /** Height of the lines; the dates below add `DATES_HEIGHT`. */
  height?: number;
  /** Side margin of the dates, and of the loading and empty states; 0 if the parent has margins already. */
  margin?: number;
  /** How many dates to show below the line; 0 for none. */
  dates?: number;
  formatDate?: (date: number) => string;
  /** Two lines of text beside the point that the user touches, given its index in `points`. */
  describe?: (place: number) => readonly [value: string, date: string];
  /** Called with the index of the touched point, and with undefined when the touch has ended. */
  onRead?: (place: number | undefined) => void;
  /** While it is true, the list or page around must not scroll. A `ScrollViewProvider` handles this itself. */
  onDrag?: (isDragging: boolean) => void;
  /** Shown if there are no points. */
  emptyText?: string;
  /** Duration of the opening animation in milliseconds. */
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

/** Marks the touched point and fades the line after it. The texts are on the side with more room. */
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
        // biome-ignore lint/suspicious/noArrayIndexKey: two dates may have the same text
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
 * A value over time, as a smooth line over the full width with dates below. While the user touches it or presses the
 * mouse on it, it shows the value of the nearest date. The height stays the same while loading, without data and with
 * data.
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
