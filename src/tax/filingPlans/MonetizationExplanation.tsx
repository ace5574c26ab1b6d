import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { COLORS } from '@/ui/theme/themeConfig';

const REASONS = [
  'We have made filing simple for over 6 million Indians. Complex returns are filed in about 5 minutes.',
  'For 10+ years this was free. From May 2022 a nominal fee lets us keep serving you with 0% downtime.',
  'It stays affordable for honest tax payers, with payment discounts at the checkout.',
];

const BENEFITS = [
  'Auto-fill data from IT dept.',
  'Auto-read multiple form 16s',
  'Import stocks and mutual funds P&L',
  'Carry forward losses',
  'Business income handling',
  'Auto-selection of tax regime',
  'E-verify returns',
  'Foreign income handling',
];

const styles = StyleSheet.create({
  box: {
    margin: DIMENS.margin,
    padding: DIMENS.margin,
    gap: DIMENS.marginMedium,
    borderRadius: DIMENS.radius12,
    backgroundColor: COLORS.green100,
  },
  benefit: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
});

/** Explains why filing costs money. */
export const MonetizationExplanation = () => (
  <Ground is="light">
    <View style={styles.box}>
      <TextView type={TextType.Headline4}>Do we have a FREE tax filing plan?</TextView>
      <TextView color={Color.Text2} type={TextType.Body}>
        Not anymore! Starting this year, we shall be charging a nominal fee for all tax filing plans.
      </TextView>
      <TextView type={TextType.Headline4}>Why do we charge for tax filing?</TextView>
      {REASONS.map((reason) => (
        <TextView color={Color.Text2} key={reason} type={TextType.Body}>
          {reason}
        </TextView>
      ))}
      <TextView type={TextType.Headline4}>{'Key Benefits '}</TextView>
      {BENEFITS.map((benefit) => (
        <View key={benefit} style={styles.benefit}>
          <Icon color={Color.Success} name="checkmark" size={20} />
          <TextView color={Color.Text2} type={TextType.Body}>
            {benefit}
          </TextView>
        </View>
      ))}
    </View>
  </Ground>
);
