import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { rupees } from '@/services/rupeeFormat';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Tooltip } from '@/ui/widgets/Tooltip';
import type { Holding } from '../fundTags';
import { SheetFacts, SheetNote } from './SheetParts';
import { longTermTax, shortTermTax } from './taxOnRedemption';

type TaxRecord = NonNullable<Holding['product']>['ltcgTax'];

const styles = StyleSheet.create({
  blocks: { gap: DIMENS.largeMargin },
  block: { gap: DIMENS.mediumMargin },
  head: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium },
  icon: {
    width: DIMENS.iconWidth,
    height: DIMENS.iconHeight,
    borderRadius: DIMENS.radius8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  tip: { gap: DIMENS.smallMargin },
});

const amount = (value: number) => rupees(value, { decimals: { upTo: 2 } });

const explained = (isShares: boolean, isShort: boolean) =>
  `Tax incurred on the profit realised by investors in ${isShares ? 'Equity or Hybrid-equity' : 'Debt or Hybrid-debt'} ` +
  `mutual funds ${isShort ? 'within' : 'after'} ${isShares ? 12 : 36} months is ${isShort ? 'STCG' : 'LTCG'} tax`;

interface BlockProps {
  kind: 'STCG' | 'LTCG';
  record: TaxRecord;
  rate: number;
  children: ReactNode;
}

function Block({ kind, record, rate, children }: BlockProps) {
  const theme = useTheme();
  const isShort = kind === 'STCG';
  return (
    <View style={styles.block}>
      <View style={styles.head}>
        <View style={[styles.icon, { backgroundColor: theme[Color.BG27] }]}>
          <Icon name={isShort ? 'stcg_tax' : 'ltcg_tax'} type="active" />
        </View>
        <View>
          <View style={styles.title}>
            <TextView type={TextType.Action}>{rate ? `${kind} Tax - ${rate}%` : `${kind} Tax`}</TextView>
            <Tooltip
              accessibilityLabel={`What is ${kind} tax?`}
              content={
                <View style={styles.tip}>
                  <TextView color={Color.ContrastText} type={TextType.Action}>{`${kind} Tax`}</TextView>
                  <TextView color={Color.ContrastText} type={TextType.Tag3}>
                    {explained(record?.category === 'Equity', isShort)}
                  </TextView>
                </View>
              }
            >
              <Icon name="information-outline" size={18} />
            </Tooltip>
          </View>
          <TextView color={Color.Text3} type={TextType.Tag3}>
            {isShort ? '(Short Term Capital Gains Tax)' : '(Long Term Capital Gains Tax)'}
          </TextView>
        </View>
      </View>
      {children}
    </View>
  );
}

/** The tax that would be due if the whole holding were sold today. */
export function TaxContent({ stcgTax, ltcgTax }: { stcgTax: TaxRecord; ltcgTax: TaxRecord }) {
  const short = shortTermTax(stcgTax);
  const long = longTermTax(ltcgTax);
  return (
    <View style={styles.blocks}>
      <Block kind="STCG" rate={short.rate} record={stcgTax}>
        {short.rate ? (
          <SheetFacts
            facts={[
              ['Taxable Gain', amount(short.gain)],
              [`STCG Tax @${short.rate}%`, amount(short.tax)],
            ]}
          />
        ) : (
          <SheetNote text="Taxed at the investor's income tax slab rate " />
        )}
      </Block>
      <Block kind="LTCG" rate={long.rate} record={ltcgTax}>
        {long.rate ? (
          <SheetFacts
            facts={[
              ['Taxable Gain', amount(long.gain)],
              ...(long.exemption === null
                ? []
                : ([['Exemption (Max ₹1,00,000)', amount(long.exemption)]] satisfies [string, string][])),
              [`LTCG Tax @${long.rate}%`, amount(long.tax)],
            ]}
          />
        ) : null}
        {long.exemption === null ? null : (
          <SheetNote
            text={'As per LTCG, up to ₹1 Lac a year is tax-exempt.\nAny gains above ₹1 Lac are taxed at 10%'}
          />
        )}
      </Block>
    </View>
  );
}
