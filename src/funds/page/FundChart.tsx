import { useMemo, useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, useWindowDimensions, View } from 'react-native';
import Svg, { Line } from 'react-native-svg';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { rupees } from '@/services/rupeeFormat';
import { TextView } from '@/ui/kit';
import { useTheme } from '@/ui/theme/ThemeContext';
import { COLORS } from '@/ui/theme/themeConfig';
import { LineChart } from '@/ui/widgets/LineChart';
import { growthOf, type Point, pointAt } from './performance';

interface FundChartProps {
  data: readonly Point[];
  catgData: readonly Point[];
  showCategoryGraph: boolean;
  color?: typeof Color.Success | typeof Color.Error;
  /** Place of the touched point; nothing once the finger has left. */
  onTouch: (place: number | undefined) => void;
  /** The page must not scroll while it is true. */
  onDrag: (isDragging: boolean) => void;
}

const LINE_HEIGHT = 220;
export const CHART_HEIGHT = 260;
/** A shorter touch may be the start of scrolling. */
const HOLD = 30;
/** Pixels that make a move. */
const SIDEWAYS = 4;
const LABEL_WIDTH = 80;

const styles = StyleSheet.create({
  area: { height: CHART_HEIGHT, justifyContent: 'center' },
  touched: { position: 'absolute', top: 0, bottom: 0, right: 0, pointerEvents: 'none' },
  cover: { ...StyleSheet.absoluteFill, opacity: 0.8 },
  label: { position: 'absolute', width: LABEL_WIDTH, textAlign: 'center' },
});

interface Finger {
  timer?: ReturnType<typeof setTimeout>;
  start: { x: number; y: number };
  x: number;
  isHeld: boolean;
  isDragging: boolean;
}

/**
 * Reports where a finger lies that stays for a moment, until it leaves. Only a sideways move makes it a drag: up and
 * down the finger still scrolls the page.
 */
function useHold(onMove: (x: number | undefined) => void, onDrag: (isDragging: boolean) => void) {
  const finger = useRef<Finger>({ start: { x: 0, y: 0 }, x: 0, isHeld: false, isDragging: false }).current;
  const end = () => {
    clearTimeout(finger.timer);
    if (finger.isHeld) onMove(undefined);
    if (finger.isDragging) onDrag(false);
    finger.isHeld = false;
    finger.isDragging = false;
  };
  return {
    onStartShouldSetResponder: () => true,
    onResponderGrant({ nativeEvent: { locationX, pageX, pageY } }: GestureResponderEvent) {
      finger.x = locationX;
      finger.start = { x: pageX, y: pageY };
      finger.timer = setTimeout(() => {
        finger.isHeld = true;
        onMove(finger.x);
      }, HOLD);
    },
    onResponderMove({ nativeEvent: { locationX, pageX, pageY } }: GestureResponderEvent) {
      finger.x = locationX;
      if (!finger.isHeld) return;
      onMove(finger.x);
      const across = Math.abs(pageX - finger.start.x);
      if (finger.isDragging || across < SIDEWAYS || across < Math.abs(pageY - finger.start.y)) return;
      finger.isDragging = true;
      onDrag(true);
    },
    onResponderRelease: end,
    onResponderTerminate: end,
    onResponderTerminationRequest: () => !finger.isDragging,
  };
}

/** The highest and the lowest value while the line is being read, each where it was reached. */
function Extremes({ points, width }: { points: readonly Point[]; width: number }) {
  const values = points.map(({ value }) => value);
  const label = (value: number, edge: 'top' | 'bottom') => {
    const across = (width * values.indexOf(value)) / values.length - LABEL_WIDTH / 2;
    const left = Math.max(0, Math.min(across, width - LABEL_WIDTH));
    return (
      <TextView color={Color.Text3} style={[styles.label, { left, [edge]: 0 }]} type={TextType.Tag}>
        {rupees(value, { decimals: 2, grouped: false, tight: true })}
      </TextView>
    );
  };
  return (
    <>
      {label(Math.max(...values), 'top')}
      {label(Math.min(...values), 'bottom')}
    </>
  );
}

/** Growth since the period's first day; a finger on the line reads single days. */
export function FundChart({
  data,
  catgData,
  showCategoryGraph,
  color = Color.Success,
  onTouch,
  onDrag,
}: FundChartProps) {
  const theme = useTheme();
  const [width, setWidth] = useState(useWindowDimensions().width);
  const [touchedX, setTouchedX] = useState<number>();
  const hold = useHold((x) => {
    const within = x === undefined ? undefined : Math.max(0, Math.min(x, width));
    setTouchedX(within);
    onTouch(within === undefined ? undefined : pointAt(data, within / width));
  }, onDrag);
  const own = useMemo(() => growthOf(data), [data]);
  const category = useMemo(() => growthOf(catgData), [catgData]);
  const lines = useMemo(
    () => [
      { points: own, color: theme[color] },
      ...(showCategoryGraph ? [{ points: category, color: COLORS.grey400 }] : []),
    ],
    [own, category, showCategoryGraph, theme, color],
  );
  return (
    <View
      {...hold}
      accessibilityLabel="NAV history"
      accessibilityRole="image"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      // For a browser: only moves up and down may scroll.
      style={[styles.area, { touchAction: 'pan-y' } as object]}
    >
      <LineChart height={LINE_HEIGHT} lines={lines} width={width} />
      {touchedX === undefined ? null : (
        <>
          <View style={[styles.touched, { left: touchedX }]}>
            <View style={[styles.cover, { backgroundColor: theme[Color.BG] }]} />
            <Svg height={CHART_HEIGHT} width={2}>
              <Line
                stroke={COLORS.grey400}
                strokeDasharray="2 3"
                strokeWidth={2}
                x1={1}
                x2={1}
                y1={0}
                y2={CHART_HEIGHT}
              />
            </Svg>
          </View>
          <Extremes points={data} width={width} />
        </>
      )}
    </View>
  );
}
