import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { cutCurve } from '@/funds/page/performance';
import { Color } from '@/names/colors';
import { getFormattedDate, getReadableDate } from '@/services/dates';
import { rupees } from '@/services/rupeeFormat';
import { DATES_HEIGHT, LineChart } from '@/ui/charts/LineChart';
import { DIMENS } from '@/ui/theme/dimens';
import { PeriodRow } from '@/ui/widgets/PeriodRow';
import { QueryView } from '@/ui/widgets/QueryView';
import { type GetHistoricalPerformanceQuery, useGetHistoricalPerformanceQuery } from './documents.generated';
import { CHART_PERIODS, type ChartPeriod, PERIOD_RULES } from './returns';

interface FundHistoricalPerformanceProps {
  isin: string;
  launchDate: string;
  period: ChartPeriod;
  onPeriod: (period: ChartPeriod) => void;
  /** Called with true while the user drags on the chart: the page must not scroll then. */
  onDrag: (isDragging: boolean) => void;
}

type Curves = NonNullable<GetHistoricalPerformanceQuery['historicalPerformance']>;

const HEIGHT = 220;

const styles = StyleSheet.create({ chart: { minHeight: HEIGHT + DATES_HEIGHT, marginBottom: DIMENS.marginMedium } });

function HistoricalPerformanceView({
  curves,
  period,
  onDrag,
}: { curves?: Curves } & Pick<FundHistoricalPerformanceProps, 'period' | 'onDrag'>) {
  const points = useMemo(
    () =>
      curves &&
      cutCurve(curves, PERIOD_RULES[period].span, new Date()).map(({ time, value }) => ({ x: time, y: value })),
    [curves, period],
  );
  return (
    <LineChart
      color={Color.Primary}
      dates={5}
      describe={(index) => [
        `NAV: ${rupees(points?.[index]?.y, { decimals: 2 })}`,
        getFormattedDate(points?.[index]?.x),
      ]}
      emptyText="No values for this period"
      height={HEIGHT}
      isFilled
      label="NAV history"
      onDrag={onDrag}
      points={points}
    />
  );
}

/** A chart of the fund's NAV over the selected period. */
export function FundHistoricalPerformance({
  isin,
  launchDate,
  period,
  onPeriod,
  onDrag,
}: FundHistoricalPerformanceProps) {
  const query = useGetHistoricalPerformanceQuery({
    variables: { fundId: isin, startDate: getReadableDate(launchDate), endDate: getReadableDate(new Date()) },
    // The cache is stored, and each day would add another curve with thousands of points.
    fetchPolicy: 'no-cache',
  });
  return (
    <View>
      <View style={styles.chart}>
        <QueryView
          pick={({ historicalPerformance }) => historicalPerformance}
          query={query}
          waiting={<HistoricalPerformanceView onDrag={onDrag} period={period} />}
        >
          {(curves) => <HistoricalPerformanceView curves={curves} onDrag={onDrag} period={period} />}
        </QueryView>
      </View>
      <PeriodRow onPress={onPeriod} periods={CHART_PERIODS} selected={period} />
    </View>
  );
}
