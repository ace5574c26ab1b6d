import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { DividendHead, DividendItem } from '@/funds/DividendItem';
import { Color } from '@/names/colors';
import { EVENT_CHART_INTERACTION, EVENT_SELECTOR_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { getFormattedDate } from '@/services/dates';
import { rupees } from '@/services/rupeeFormat';
import { LineChart } from '@/ui/charts/LineChart';
import { Divider, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { PeriodRow } from '@/ui/widgets/PeriodRow';
import { PillRow } from '@/ui/widgets/PillRow';
import { UIutils } from '@/ui/widgets/UIutils';
import { useFund } from '../FundContext';
import { PERIODS, type Period } from '../performance';
import { firstPeriod, pointsOf, within } from './dividends';

const LATEST = 5;
const CHART_HEIGHT = 150;
const LONG: readonly (Period | undefined)[] = ['3Y', '5Y', 'MAX'];
const SPANS = { '1Y': '1 year', '3Y': '3 years', '5Y': '5 years', '10Y': '10 years' } as const;
const SPAN_NAMES = Object.keys(SPANS) as (keyof typeof SPANS)[];

const styles = StyleSheet.create({
  section: { gap: DIMENS.largeMargin },
  card: { borderWidth: DIMENS.borderWidth, borderRadius: DIMENS.radius8, overflow: 'hidden' },
  line: { marginLeft: DIMENS.margin },
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: DIMENS.actionableHeight,
    gap: DIMENS.smallMargin,
  },
  calculator: { padding: DIMENS.margin, gap: DIMENS.margin },
  result: { flexDirection: 'row', gap: DIMENS.margin },
  tile: { width: 64, height: 64, borderRadius: DIMENS.radius8, alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1 },
});

/** The latest dividends, the newest first, with a link to all of them. */
function FundDividendHistoryList() {
  const theme = useTheme();
  const navigation = useNavigation();
  const { id, isin, dividendHistory } = useFund();
  const latest = (dividendHistory ?? []).slice(-LATEST).reverse();
  // The whole history is queried by the ISIN.
  const viewAll =
    isin &&
    (() => {
      const extraInfo = { label: 'View All', header: 'Dividend History Summary List' };
      recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo });
      navigation.navigate(RouteNames.DIVIDEND_DETAILS_SCREEN, { isin, fundId: id });
    });
  return (
    <View style={[styles.card, { borderColor: theme[Color.Border1] }]}>
      <DividendHead ground={Color.BG2} />
      {latest.map((entry, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two dividends may share a date
        <View key={index}>
          <DividendItem date={entry?.date} value={entry?.dividendValue} />
          <Divider style={styles.line} />
        </View>
      ))}
      {viewAll ? (
        <Touchable onPress={viewAll} style={styles.link}>
          <TextView color={Color.Primary} type={TextType.Action}>
            View All
          </TextView>
          <Icon name="chevron-right" size={20} type="active" />
        </Touchable>
      ) : null}
    </View>
  );
}

function FundDividenHistoryChart() {
  const { dividendHistory } = useFund();
  const points = useMemo(() => pointsOf(dividendHistory), [dividendHistory]);
  const [period, setPeriod] = useState<Period>();
  const shown = useMemo(() => (period ? within(points, period, new Date()) : points), [points, period]);

  const apply = (next: Period) => {
    if (within(points, next, new Date()).length > 1) setPeriod(next);
    else UIutils.showToast(`Insufficient Data for ${next}`);
  };
  useEffect(() => {
    const first = firstPeriod(points, new Date());
    if (first) apply(first);
  }, []);
  return (
    <View style={styles.section}>
      <LineChart
        dates={LONG.includes(period) ? 3 : undefined}
        describe={(index) => [
          `${rupees(shown[index]?.y, { decimals: { upTo: 2 } })} per unit`,
          getFormattedDate(shown[index]?.x),
        ]}
        emptyText="No dividends yet"
        formatDate={LONG.includes(period) ? (date) => String(new Date(date).getFullYear()) : undefined}
        height={CHART_HEIGHT}
        label="Dividends for each unit"
        margin={0}
        onDrag={(isDragging) => {
          const extraInfo = { label: 'Dividend History Chart', header: 'Graph Dividend History' };
          if (isDragging) recordEvent({ eventName: EVENT_CHART_INTERACTION, extraInfo });
        }}
        points={shown}
      />
      <PeriodRow
        isOutlined
        onPress={(next) => {
          const extraInfo = { label: next, header: 'Graph Dividend History' };
          recordEvent({ eventName: EVENT_SELECTOR_CLICKED, extraInfo });
          apply(next);
        }}
        periods={PERIODS}
        selected={period}
        shouldRecordEvent={false}
      />
    </View>
  );
}

/** The dividends that the fund has paid for a unit in the last years. */
function DividendCalculator() {
  const theme = useTheme();
  const { accumulatedDividends: sums } = useFund();
  const [span, setSpan] = useState<keyof typeof SPANS>('1Y');
  const earned = {
    '1Y': sums?.dividend1yr,
    '3Y': sums?.dividend3yr,
    '5Y': sums?.dividend5yr,
    '10Y': sums?.dividend10yr,
  }[span];
  return (
    <View style={[styles.card, styles.calculator, { borderColor: theme[Color.Border1] }]}>
      <View style={styles.result}>
        <View style={[styles.tile, { backgroundColor: theme[Color.BG9] }]}>
          <Icon name="money-bundle" size={32} type="active" />
        </View>
        <View style={styles.text}>
          <TextView type={TextType.Headline3}>{rupees(earned ?? 0)}</TextView>
          <TextView color={Color.Text3} type={TextType.Body}>
            would have been your dividend amount per unit if you had invested {SPANS[span]} ago.
          </TextView>
        </View>
      </View>
      <TextView type={TextType.Action}>No. of Years</TextView>
      <PillRow
        layout="share"
        onPress={(index) => setSpan(SPAN_NAMES[index] ?? span)}
        pills={SPAN_NAMES.map((label) => ({
          label,
          isSelected: label === span,
          trackingData: { eventName: EVENT_SELECTOR_CLICKED, extraInfo: { label, header: 'Dividend History' } },
        }))}
      />
    </View>
  );
}

/** The dividends that the fund has paid for each unit, as a list or as a chart. */
export function DividendHistory({ mode = 'list' }: { mode?: 'list' | 'graph' }) {
  const { showDividendCalculator } = useFund();
  return (
    <View style={styles.section}>
      {mode === 'list' ? <FundDividendHistoryList /> : <FundDividenHistoryChart />}
      {showDividendCalculator ? <DividendCalculator /> : null}
    </View>
  );
}
