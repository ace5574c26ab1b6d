import { useMemo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { rupees } from '@/services/rupeeFormat';
import { LineChart } from '@/ui/charts/LineChart';
import { TextView } from '@/ui/kit';
import { growthOf, type Point } from './performance';

interface FundChartProps {
  /** Nothing while the curve is loading. */
  data: readonly Point[] | undefined;
  catgData: readonly Point[];
  showCategoryGraph: boolean;
  color?: typeof Color.Success | typeof Color.Error;
  /** Place of the touched point; nothing once the finger has left. */
  onTouch: (place: number | undefined) => void;
  /** The page must not scroll while it is true. */
  onDrag: (isDragging: boolean) => void;
}

const LINE_HEIGHT = 220;
const CHART_HEIGHT = 260;
const LABEL_WIDTH = 80;

const styles = StyleSheet.create({
  area: { height: CHART_HEIGHT, justifyContent: 'center' },
  label: { position: 'absolute', width: LABEL_WIDTH, textAlign: 'center', pointerEvents: 'none' },
});

/** The highest and the lowest value while the line is being read, each where it was reached. */
function Extremes({ points }: { points: readonly Point[] }) {
  const { width } = useWindowDimensions();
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
export function FundChart({ data, catgData, showCategoryGraph, color, onTouch, onDrag }: FundChartProps) {
  const [isRead, setRead] = useState(false);
  const own = useMemo(() => data && growthOf(data), [data]);
  const category = useMemo(() => growthOf(catgData), [catgData]);
  return (
    <View style={styles.area}>
      <LineChart
        color={color}
        comparison={showCategoryGraph ? category : undefined}
        dates={0}
        height={LINE_HEIGHT}
        label="NAV history"
        onDrag={onDrag}
        onRead={(place) => {
          setRead(place !== undefined);
          onTouch(place);
        }}
        points={own}
      />
      {isRead && data ? <Extremes points={data} /> : null}
    </View>
  );
}
