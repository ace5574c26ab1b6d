import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED, EVENT_CHART_INTERACTION } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { recordEvent } from '@/services/analytics';
import { getFormattedDate } from '@/services/dates';
import { rupees } from '@/services/rupeeFormat';
import { LineChart } from '@/ui/charts/LineChart';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { PeriodRow } from '@/ui/widgets/PeriodRow';
import type { PortfolioPerformance } from './DashboardTabUtils';
import { getFirstPeriod, getLabelsBySelectedData, getPoints, PERIODS, type Period } from './portfolioGraph';

interface GraphInfoProps {
  performance: PortfolioPerformance;
  /** While it is true, the list must not scroll. */
  onDraggingOnGraph: (isDragging: boolean) => void;
}

const HEIGHT = 100;
const AXIS = 20;

const styles = StyleSheet.create({
  area: { marginLeft: DIMENS.margin + AXIS, marginRight: DIMENS.margin },
  plot: { borderLeftWidth: DIMENS.borderWidth, borderBottomWidth: DIMENS.borderWidth },
  axis: {
    position: 'absolute',
    width: HEIGHT,
    left: DIMENS.margin + 8 - HEIGHT / 2,
    top: HEIGHT / 2 - 8,
    textAlign: 'center',
    transform: [{ rotate: '-90deg' }],
  },
  dates: { flexDirection: 'row', justifyContent: 'space-between', height: 28, alignItems: 'center' },
  periods: { marginTop: DIMENS.smallMargin },
  note: { marginTop: DIMENS.mediumMargin, marginHorizontal: DIMENS.margin, textAlign: 'center' },
});

const recordReading = () =>
  recordEvent({ eventName: EVENT_CHART_INTERACTION, extraInfo: { label: 'Portfolio Page Chart' } });

/** The value of the portfolio over a selected period. Dragging along the line shows single days. */
export function DashboardTabPortfolioGraphInfoComponent({ performance, onDraggingOnGraph }: GraphInfoProps) {
  const theme = useTheme();
  const [chosen, setChosen] = useState<Period>();
  const [isRead, setRead] = useState(false);
  // The selected period is kept when newer data arrive, unless they have no points for it.
  const period = chosen && getPoints(performance, chosen).length > 0 ? chosen : getFirstPeriod(performance);
  const points = period ? getPoints(performance, period) : [];

  const choose = (next: Period) => {
    recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: next } });
    if (getPoints(performance, next).length > 0) return setChosen(next);
    toast.show({
      text: `No data for ${next} as you haven't invested`,
      duration: 3000,
      backgroundColor: theme[Color.ConrastBG],
    });
  };
  return (
    <View>
      <TextView color={Color.Text3} style={styles.axis} type={TextType.SuperSmall}>
        Portfolio Value
      </TextView>
      <View style={styles.area}>
        <View style={[styles.plot, { borderColor: theme[Color.Border2] }]}>
          <LineChart
            dates={0}
            describe={(place) => [
              rupees(points[place]?.y, { decimals: { upTo: 2 } }),
              getFormattedDate(points[place]?.x),
            ]}
            height={HEIGHT}
            label="Portfolio value"
            margin={0}
            onDrag={onDraggingOnGraph}
            onRead={(place) => {
              const isReading = place !== undefined;
              if (isReading && !isRead) recordReading();
              setRead(isReading);
            }}
            points={points}
          />
        </View>
        <View style={styles.dates}>
          {getLabelsBySelectedData(points, period).map((date, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two of the three dates may be the same
            <TextView color={Color.Text3} key={place} type={TextType.Tag3}>
              {date}
            </TextView>
          ))}
        </View>
      </View>
      <View style={styles.periods}>
        <PeriodRow
          isOutlined
          isPale={(one) => getPoints(performance, one).length === 0}
          onPress={choose}
          periods={PERIODS}
          selected={period}
          shouldRecordEvent={false}
        />
      </View>
      {performance.includesImport ? (
        <TextView color={Color.Text3} style={styles.note} type={TextType.Tag3}>
          The graph above is based on your investments on Vontra
        </TextView>
      ) : null}
    </View>
  );
}
