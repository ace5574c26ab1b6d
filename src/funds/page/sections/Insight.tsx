import { type ComponentType, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { ComparisonType } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { lookup } from '@/services/lookup';
import { Columns } from '@/ui/charts/Columns';
import { BottomSheet, Divider, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { CaptionedValue } from '@/ui/widgets/CaptionedValue';
import { Tooltip } from '@/ui/widgets/Tooltip';
import { useFund } from '../FundContext';
import { FundVsCatQuad } from './FundVsCatQuad';
import { type InsightEntry, isBetter, numberIn } from './insights';
import { ModfiedDuration } from './ModfiedDuration';

const styles = StyleSheet.create({
  entries: { gap: DIMENS.margin },
  entry: { alignItems: 'flex-start', gap: DIMENS.mediumMargin },
  explained: { borderBottomWidth: DIMENS.borderWidth, borderStyle: 'dashed' },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.smallMargin,
    minHeight: 28,
    paddingHorizontal: DIMENS.marginMedium,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius16,
  },
  values: { flexDirection: 'row', gap: DIMENS.largeMargin },
  sheet: { padding: DIMENS.padding, gap: DIMENS.margin },
  head: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
  bars: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin },
  columns: { width: 136 },
});

const GRADES = { A: Color.Success, B: Color.Warning, C: Color.Error, D: Color.Error };

function colorOf(entry: InsightEntry) {
  if (entry.type === ComparisonType.CREDIT_RATING) return lookup(GRADES, entry.fund?.[0], Color.Success);
  return isBetter(entry) ? Color.Success : Color.Error;
}

function Verdict({ better }: { better: boolean }) {
  const theme = useTheme();
  const color = better ? Color.Success : Color.Error;
  return (
    <View style={[styles.badge, { borderColor: theme[better ? Color.Green3 : Color.ErrorBG] }]}>
      <Icon color={color} name={better ? 'thumbs-up' : 'thumbs-down'} size={16} />
      <TextView color={color} type={TextType.Tag}>
        {better ? 'Better than category avg.' : 'Worse than category avg.'}
      </TextView>
    </View>
  );
}

/** The name of a measure. A tap explains it. */
function Title({ title, tooltip }: InsightEntry) {
  const theme = useTheme();
  const text = <TextView type={TextType.Action}>{title}</TextView>;
  if (!tooltip) return text;
  const explanation = (
    <View>
      {tooltip.map((line) => (
        <TextView color={Color.ContrastText} key={line} type={TextType.Tag}>
          {line}
        </TextView>
      ))}
    </View>
  );
  return (
    <Tooltip
      content={explanation}
      trackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: title, type: 'ToolTip', header: 'Insight' } }}
    >
      <View style={[styles.explained, { borderBottomColor: theme[Color.Text3] }]}>{text}</View>
    </Tooltip>
  );
}

function Entry({ entry, onOpen }: { entry: InsightEntry; onOpen: () => void }) {
  const { type, title, message, fund, catgory } = entry;
  const isRating = type === ComparisonType.CREDIT_RATING;
  return (
    <View style={styles.entry}>
      <Title {...entry} />
      {isRating ? null : <Verdict better={isBetter(entry)} />}
      <TextView color={Color.Text3} type={TextType.Body}>
        {message}
      </TextView>
      <View style={styles.values}>
        <CaptionedValue caption={isRating ? 'Rating' : 'This fund'} color={colorOf(entry)} value={fund ?? ''} />
        {numberIn(catgory) ? <CaptionedValue caption="Category avg." value={catgory ?? ''} /> : null}
      </View>
      {isRating ? null : (
        <Touchable
          hitSlop={12}
          onPress={onOpen}
          trackingData={{
            eventName: EVENT_TEXT_CLICKED,
            extraInfo: { label: 'Know more', header: 'FundInsights', subHeader: title },
          }}
        >
          <TextView color={Color.Primary} type={TextType.Action}>
            Know more
          </TextView>
        </Touchable>
      )}
    </View>
  );
}

const Explanation = ({ insight }: { insight: InsightEntry }) =>
  insight.tooltip ? (
    <TextView color={Color.Text3} type={TextType.Subtitle2}>
      {insight.tooltip.join('')}
    </TextView>
  ) : null;

function FundVsCatBar({ insight }: { insight: InsightEntry }) {
  const [fundValue, categoryValue] = [numberIn(insight.fund) || 0, numberIn(insight.catgory) || 0];
  const colorBeside = (value: number, other: number) => (value >= other ? Color.Text2 : Color.Error);
  return (
    <View style={styles.bars}>
      <View style={styles.columns}>
        <Columns
          columns={[
            {
              caption: 'Cat.\navg.',
              value: categoryValue,
              figure: insight.catgory ?? '',
              color: colorBeside(categoryValue, fundValue),
            },
            {
              caption: 'This.\nfund',
              value: fundValue,
              figure: insight.fund ?? '',
              color: colorBeside(fundValue, categoryValue),
            },
          ]}
          ground={Color.BG4}
        />
      </View>
      <View style={styles.text}>
        <Explanation insight={insight} />
      </View>
    </View>
  );
}

const CHARTS: Partial<Record<ComparisonType, ComponentType<{ insight: InsightEntry }>>> = {
  SHARPE: FundVsCatQuad,
  MODIEFIED_DURATION: ModfiedDuration,
};
const BARS: readonly string[] = [ComparisonType.ALPHA, ComparisonType.BETA, ComparisonType.YIELD_MATURITY];

/** The explanation of a measure, with a small chart. */
function Details({ insight }: { insight: InsightEntry }) {
  const type = insight.type ?? '';
  if (BARS.includes(type)) return <FundVsCatBar insight={insight} />;
  const Chart = lookup(CHARTS, type, undefined);
  if (!Chart && type !== ComparisonType.CAPTURE) return <TextView>{insight.message}</TextView>;
  return (
    <>
      {Chart ? <Chart insight={insight} /> : null}
      <Explanation insight={insight} />
    </>
  );
}

/** Compares the fund with the average of its category, one measure after the other. */
export function Insight() {
  const entries = (useFund().collapsibleInfo?.insights?.insights ?? []).filter((entry) => entry !== null);
  const [selected, setSelected] = useState<InsightEntry>();
  const close = () => {
    recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'X' } });
    setSelected(undefined);
  };
  return (
    <View style={styles.entries}>
      {entries.map((entry, index) => (
        <View key={entry.type} style={styles.entries}>
          {index > 0 ? <Divider /> : null}
          <Entry entry={entry} onOpen={() => setSelected(entry)} />
        </View>
      ))}
      <BottomSheet onClose={() => setSelected(undefined)} open={!!selected}>
        {selected ? (
          <View style={styles.sheet}>
            <View style={styles.head}>
              <TextView accessibilityRole="header" style={styles.text} type={TextType.Headline4}>
                {selected.title}
              </TextView>
              <Touchable accessibilityLabel="Close" hitSlop={12} onPress={close}>
                <Icon name="close" />
              </Touchable>
            </View>
            <Details insight={selected} />
          </View>
        ) : null}
      </BottomSheet>
    </View>
  );
}
