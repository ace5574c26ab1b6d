import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { NumberFormatUtils } from '@/services/numberFormat';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { CaptionedValue } from '@/ui/widgets/CaptionedValue';
import { StarRow } from '@/ui/widgets/StarRow';

interface FundFactsProps {
  /** "4/5" or "4". */
  rating?: string | null;
  highlight: string;
  returnLabel: string;
  returnValue?: number | null;
  nav?: number | null;
  expenseRatio?: number | null;
  exitLoad?: number | null;
  /** In rupees. */
  aum?: number | null;
}

const styles = StyleSheet.create({
  facts: { padding: DIMENS.padding, gap: DIMENS.margin },
  row: { flexDirection: 'row', gap: DIMENS.margin },
  fact: { flex: 1, gap: DIMENS.smallMargin },
});

const Fact = (fact: { caption: string; value: ReactNode }) => (
  <CaptionedValue {...fact} style={styles.fact} type={TextType.Headline4} />
);

const percent = (value: number | null | undefined) => (value === null || value === undefined ? 'NA' : `${value}%`);

/** The seven key facts of a fund. */
export function FundFacts({ rating, highlight, returnLabel, returnValue, nav, aum, ...costs }: FundFactsProps) {
  const stars = Number.parseInt(rating ?? '', 10) || 0;
  return (
    <View style={styles.facts}>
      <View style={styles.row}>
        <Fact caption="Fund Rating" value={stars ? <StarRow stars={stars} /> : 'N/A'} />
        <Fact caption="Highlight" value={highlight} />
      </View>
      <View style={styles.row}>
        <Fact caption={returnLabel} value={returnValue ? `${returnValue}%` : 'N/A'} />
        <Fact caption="Net Asset Value (NAV)" value={`₹${nav ? NumberFormatUtils.formatRupee(nav) : '-'}`} />
      </View>
      <View style={styles.row}>
        <Fact caption="Expense ratio" value={percent(costs.expenseRatio)} />
        <Fact caption="Exit load" value={percent(costs.exitLoad)} />
      </View>
      <Fact
        caption="Investment managed"
        value={
          aum ? (
            <TextView color={Color.Text3} type={TextType.Body}>
              <TextView type={TextType.Headline4}>
                {`₹${NumberFormatUtils.convertNumberToWord(Math.trunc(aum))} `}
              </TextView>
              are managed by this fund
            </TextView>
          ) : (
            'NA'
          )
        }
      />
    </View>
  );
}
