import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FundRecord } from '@/funds/fundIndex';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import type { SocialApprovalLabel } from '@/services/socialLabel';
import { TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ExplainedLabel } from '@/ui/widgets/ExplainedLabel';
import { Selector02 } from '@/ui/widgets/Selector02';
import { socialLabelUtil } from '@/ui/widgets/socialLabelUtil';
import { type ComparisonRow, colorOf, PERIODS, type Period } from './comparisonRows';

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    borderBottomWidth: 1,
    paddingHorizontal: DIMENS.mediumPadding,
    paddingVertical: DIMENS.padding,
  },
  explained: { borderBottomWidth: 1.5, borderStyle: 'dashed', paddingBottom: 2 },
  cells: { flexDirection: 'row', alignSelf: 'stretch', marginTop: DIMENS.mediumMargin },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: DIMENS.mediumMargin },
  centred: { textAlign: 'center' },
  // In a column, `Tooltip` is always on the left. A row lets the cell centre it.
  badge: { flexDirection: 'row' },
  note: { marginTop: 2, textAlign: 'center' },
  periods: { marginTop: 10, height: 25 },
});

interface RowProps {
  name: string;
  label: string;
  /** Shows an explanation of the label. */
  onExplain?: () => void;
  children: ReactNode;
}

function Row({ name, label, onExplain, children }: RowProps) {
  const theme = useTheme();
  const line = { borderColor: theme[Color.Border1] };
  return (
    <View style={[styles.row, line]}>
      <Touchable
        hitSlop={8}
        onPress={onExplain}
        style={onExplain && [styles.explained, { borderColor: theme[Color.Border2] }]}
        trackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: name, Type: 'Tool tip' } }}
      >
        <TextView color={Color.Text3} type={TextType.Tag}>
          {label}
        </TextView>
      </Touchable>
      {children}
    </View>
  );
}

interface CellsProps {
  row: ComparisonRow;
  funds: readonly FundRecord[];
  /** For a row in which the user can choose one. */
  period?: Period;
  onPeriod: (period?: Period) => void;
  onExplain: (row: ComparisonRow) => void;
}

/** One figure of each fund, side by side. */
export function ComparisonCells({ row, funds, period, onPeriod, onExplain }: CellsProps) {
  return (
    <Row label={row.label} name={row.key} onExplain={row.definition && (() => onExplain(row))}>
      <View style={styles.cells}>
        {funds.map((fund) => {
          const text = row.text(fund, period);
          const note = row.note?.(fund);
          return (
            <View key={fund.productId} style={styles.cell}>
              <TextView color={colorOf(text)} style={styles.centred} type={TextType.Action}>
                {text}
              </TextView>
              {note ? (
                <TextView color={Color.Text3} style={styles.note} type={TextType.Tag}>
                  {note}
                </TextView>
              ) : null}
            </View>
          );
        })}
      </View>
      {period ? (
        <Selector02
          extraInfo={{ header: row.label }}
          height={25}
          items={PERIODS}
          minWidthOfItem={40}
          onSelect={(index) => onPeriod(PERIODS[index])}
          selecteIndex={PERIODS.indexOf(period)}
          style={styles.periods}
        />
      ) : null}
    </Row>
  );
}

interface ExpertPicksProps {
  /** The labels of each fund, in the order of the columns. */
  labels: readonly (readonly SocialApprovalLabel[])[];
}

/** The most important expert label of each fund. Without any label there is no such row. */
export function ExpertPicks({ labels }: ExpertPicksProps) {
  const tops = labels.map((fundLabels) => socialLabelUtil.byPriority(fundLabels)[0]);
  if (!tops.some(Boolean)) return null;
  return (
    <Row label="Expert Picks" name="socialLabel">
      <View style={styles.cells}>
        {tops.map((label, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: one for each column
          <View key={index} style={styles.cell}>
            {label ? (
              <View style={styles.badge}>
                <ExplainedLabel backgroundSize={22} label={label} showIconBackground showLabel size={16} />
              </View>
            ) : (
              <TextView type={TextType.Action}>-</TextView>
            )}
          </View>
        ))}
      </View>
    </Row>
  );
}
