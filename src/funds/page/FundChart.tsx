import { useMemo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { rupees } from '@/services/rupeeFormat';
import { LineChart } from '@/ui/charts/LineChart';
import { TextView } from '@/ui/kit';
import { growthOf, type Point } from './performance';

interface FundChartProps {
  /** Undefined while the curve is loading. */
  data: readonly Point[] | undefined;
  catgData: readonly Point[];
  showCategoryGraph: boolean;
  color?: typeof Color.Success | typeof Color.Error;
  /** Called with the index of the touched point, and with undefined when the user lets go. */
  onTouch: (index: number | undefined) => void;
  /** Called with true while the user drags on the chart: the page must not scroll then. */
  onDrag: (isDragging: boolean) => void;
}

const LINE_HEIGHT = 220;
const CHART_HEIGHT = 260;
const LABEL_WIDTH = 80;

const styles = StyleSheet.create({
  area: { height: CHART_HEIGHT, justifyContent: 'center' },
  label: { position: 'absolute', width: LABEL_WIDTH, textAlign: 'center', pointerEvents: 'none' },
});

/** The highest and the lowest value, each above or below its point. Shown while the user touches the line. */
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

/** The growth since the first day of the period. The user can touch the line to select a day. */
export function FundChart({ data, catgData, showCategoryGraph, color, onTouch, onDrag }: FundChartProps) {
  const [isTouched, setTouched] = useState(false);
  const fundGrowth = useMemo(() => data && growthOf(data), [data]);
  const categoryGrowth = useMemo(() => growthOf(catgData), [catgData]);
  return (
    <View style={styles.area}>
      <LineChart
        color={color}
        comparison={showCategoryGraph ? categoryGrowth : undefined}
        dates={0}
        height={LINE_HEIGHT}
        label="NAV history"
        onDrag={onDrag}
        onRead={(index) => {
          setTouched(index !== undefined);
          onTouch(index);
        }}
        points={fundGrowth}
      />
      {isTouched && data ? <Extremes points={data} /> : null}
    </View>
  );
}
