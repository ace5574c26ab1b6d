import { type ReactNode, useContext, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useToday } from '@/app/navigation/useToday';
import { useStorageFetch } from '@/app/reading/useStorageFetch';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_CHART_INTERACTION, EVENT_TOGGLE_CLICKED } from '@/names/events';
import { SHOW_CATEGORY_CHART } from '@/names/storageKeys';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { recordEvent } from '@/services/analytics';
import { getFormattedDate } from '@/services/dates';
import { storeData } from '@/services/storage';
import { Divider, Icon, Switch, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Amount } from '@/ui/widgets/Amount';
import { Change } from '@/ui/widgets/Change';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { PERIOD_HEIGHT, PeriodRow } from '@/ui/widgets/PeriodRow';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { TextPlaceholder } from '@/ui/widgets/TextPlaceholder';
import { FundChart } from './FundChart';
import { FundContext, useFund, WithFund } from './FundContext';
import { useFundPerformance } from './FundPerformance';
import {
  availablePeriods,
  captionOf,
  cutCurve,
  getCAGR,
  hasLine,
  PERIODS,
  type Period,
  type Point,
  type ShownNav,
  shownNav,
  shownPeriod,
} from './performance';

const styles = StyleSheet.create({
  numbers: { flexDirection: 'row', paddingHorizontal: DIMENS.margin, paddingVertical: DIMENS.marginMedium },
  half: { flex: 1, paddingHorizontal: DIMENS.mediumMargin },
  toggle: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: DIMENS.actionableHeight,
    marginTop: DIMENS.mediumMargin,
    paddingHorizontal: DIMENS.margin,
  },
  periods: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: PERIOD_HEIGHT,
    paddingHorizontal: DIMENS.margin,
  },
  period: { width: 24 },
  switch: { width: 40, height: 22, borderRadius: 11 },
  legend: { flexDirection: 'row', gap: DIMENS.largeMargin, paddingHorizontal: DIMENS.margin },
  entry: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  dot: { width: 8, height: 8, borderRadius: DIMENS.radius2 },
  doubles: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.mediumMargin,
    margin: DIMENS.margin,
    marginBottom: 0,
    padding: DIMENS.paddingMedium,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius8,
  },
  doublesText: { flex: 1 },
});

/** The date, without the year if it is the current one. */
function dayOf(time: number | undefined): string {
  if (!time) return '';
  return getFormattedDate(time).replace(String(new Date().getFullYear()), '');
}

interface NumbersProps {
  /** Undefined while the fund is loading. */
  nav?: ShownNav;
  cagr?: number;
  period?: Period;
}

function Numbers({ nav, cagr, period }: NumbersProps) {
  const { known } = useContext(FundContext);
  const rate =
    cagr === undefined ? (
      <TextView type={TextType.Headline3}>-</TextView>
    ) : (
      <Change isZeroGain rate={cagr} type={TextType.Headline3} />
    );
  return (
    <View style={styles.numbers}>
      <View style={styles.half}>
        <TextView color={Color.Text3} type={TextType.Tag}>
          {nav ? `NAV, ${dayOf(nav.time)}` : 'NAV'}
        </TextView>
        {nav ? (
          <WithFund>
            <Amount color={Color.Success} type={TextType.Headline3} value={nav.value} />
            <Change rate={nav.change} type={TextType.Tag2} />
          </WithFund>
        ) : (
          <>
            <TextPlaceholder type={TextType.Headline3} width="70%" />
            <TextPlaceholder type={TextType.Tag2} width="40%" />
          </>
        )}
      </View>
      <Divider isVertical />
      <View style={[styles.half, { paddingLeft: DIMENS.largeMargin }]}>
        <TextView color={Color.Text3} type={TextType.Tag}>
          CAGR
        </TextView>
        {nav && !known?.return3Y ? (
          <WithFund>{rate}</WithFund>
        ) : nav || cagr !== undefined ? (
          rate
        ) : (
          <TextPlaceholder type={TextType.Headline3} width="70%" />
        )}
        {nav || period ? (
          <TextView color={Color.Text3} type={TextType.Tag}>
            {captionOf(period)}
          </TextView>
        ) : (
          <TextPlaceholder type={TextType.Tag} width="40%" />
        )}
      </View>
    </View>
  );
}

const NO_POINTS: Point[] = [];
const noop = () => undefined;

/** The placeholder of the chart, laid out like the chart itself. */
export function ChartWaiting() {
  const { known } = useContext(FundContext);
  const cagr = Number(known?.return3Y) || undefined;
  return (
    <View>
      <Numbers cagr={cagr} period={cagr === undefined ? undefined : '3Y'} />
      <FundChart catgData={NO_POINTS} data={undefined} onDrag={noop} onTouch={noop} showCategoryGraph={false} />
      <View style={styles.periods}>
        {PERIODS.map((period) => (
          <Placeholder key={period} style={styles.period} />
        ))}
      </View>
      <View style={styles.toggle}>
        <TextPlaceholder type={TextType.Body} width="55%" />
        <Placeholder style={styles.switch} />
      </View>
    </View>
  );
}

function LegendEntry({ label, color, cagr }: { label: string; color: ColorToken; cagr: number | undefined }) {
  const theme = useTheme();
  if (cagr === undefined) return null;
  return (
    <View style={styles.entry}>
      <View style={[styles.dot, { backgroundColor: theme[color] }]} />
      <TextView type={TextType.Tag}>{label}</TextView>
      <Change rate={cagr} type={TextType.Tag2} />
    </View>
  );
}

/** Whether the chart also shows the category. The choice is stored and applies to all funds. */
function useCategoryToggle(): [isOn: boolean, set: (isOn: boolean) => void] {
  const stored = useStorageFetch(SHOW_CATEGORY_CHART, false, (text) => JSON.parse(text) === true);
  const [chosen, setChosen] = useState<boolean>();
  const set = (isOn: boolean) => {
    recordEvent({ eventName: EVENT_TOGGLE_CLICKED, extraInfo: { label: 'Show Category Average', value: isOn } });
    setChosen(isOn);
    storeData(SHOW_CATEGORY_CHART, JSON.stringify(isOn)).catch(console.warn);
  };
  return [chosen ?? stored.value ?? false, set];
}

function DoublesIn({ text }: { text: ReactNode }) {
  const theme = useTheme();
  return (
    <View style={[styles.doubles, { borderColor: theme[Color.Success] }]}>
      <Icon name="money" size={20} type="success" />
      <TextView color={Color.Success} style={styles.doublesText} type={TextType.Subtitle2}>
        {text}
      </TextView>
    </View>
  );
}

/**
 * The fund's NAV over a selected period. `onDrag` is called with true while the user drags on the line: the page must
 * not scroll then.
 */
export function Chart({ onDrag }: { onDrag: (isDragging: boolean) => void }) {
  const theme = useTheme();
  const fund = useFund();
  const { curves, failed, reload } = useFundPerformance();
  const now = useToday();
  const [chosen, setChosen] = useState<Period>();
  const [touched, setTouched] = useState<number>();
  const [showCategory, setShowCategory] = useCategoryToggle();

  const available = useMemo(
    () => availablePeriods(fund.returns, curves && (curves.fundPerformaceData ?? null), now),
    [fund.returns, curves, now],
  );
  const period = shownPeriod(available, chosen);
  const points = useMemo(
    () => (period ? cutCurve(curves?.fundPerformaceData, period, now) : NO_POINTS),
    [curves, period, now],
  );
  const categoryPoints = useMemo(
    () => (period && showCategory ? cutCurve(curves?.catgPerformaceData, period, now) : NO_POINTS),
    [curves, period, now, showCategory],
  );
  const cagr = getCAGR(fund.returns, period);
  const isLoading = !curves && !failed && period !== undefined;
  // The switch is there before the curves have loaded, so that nothing below it moves then.
  const canCompare = isLoading
    ? getCAGR(fund.returnsCategory, period) !== undefined
    : period !== undefined && hasLine(curves?.catgPerformaceData, period, now);

  const isTouched = touched !== undefined;
  useEffect(() => {
    if (!isTouched) return;
    const extraInfo = { label: 'Fund Page Chart', productId: fund.id, fundName: fund.name };
    recordEvent({ eventName: EVENT_CHART_INTERACTION, extraInfo });
  }, [isTouched]);

  return (
    <View>
      <Numbers cagr={cagr} nav={shownNav(points, fund.latestNav, touched)} period={period} />
      {failed ? <ErrorLoading onReload={reload} /> : null}
      {isLoading || points.length > 0 ? (
        <FundChart
          catgData={categoryPoints}
          color={cagr !== undefined && cagr < 0 ? Color.Error : Color.Success}
          data={isLoading ? undefined : points}
          onDrag={onDrag}
          onTouch={setTouched}
          showCategoryGraph={showCategory}
        />
      ) : null}
      <WithFund>
        {period ? (
          <PeriodRow
            isPale={(one) => !available.has(one)}
            onPress={(one) => {
              if (available.has(one)) return setChosen(one);
              toast.show({ text: `No data for ${one}`, duration: 3000, backgroundColor: theme[Color.ConrastBG] });
            }}
            periods={PERIODS}
            selected={period}
          />
        ) : null}
        {canCompare ? (
          <>
            <View style={styles.toggle}>
              <TextView color={Color.Text2} type={TextType.Body}>
                Compare with category avg.
              </TextView>
              <Switch
                accessibilityLabel="Compare with category avg."
                onValueChange={setShowCategory}
                value={showCategory}
              />
            </View>
            {showCategory ? (
              <View style={styles.legend}>
                <LegendEntry cagr={cagr} color={(cagr ?? 0) > 0 ? Color.Success : Color.Error} label="This fund" />
                <LegendEntry cagr={getCAGR(fund.returnsCategory, period)} color={Color.Border3} label="Category" />
              </View>
            ) : null}
          </>
        ) : null}
        {fund.doublesIn ? <DoublesIn text={fund.doublesIn} /> : null}
      </WithFund>
    </View>
  );
}
