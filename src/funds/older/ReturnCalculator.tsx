import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { calculateSipFutureValue } from '@/services/futureValue';
import { NumberFormatUtils } from '@/services/numberFormat';
import { Card, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import type { YearlyReturn } from './returns';

interface ReturnCalculatorProps extends YearlyReturn {
  /** The monthly instalment. */
  amount: number;
  onPress: () => void;
}

const styles = StyleSheet.create({
  card: { marginHorizontal: DIMENS.margin },
  head: { flexDirection: 'row', justifyContent: 'space-between', marginBottom: DIMENS.mediumMargin },
});

/** What a monthly SIP in the fund would have grown to. A tap opens the calculator. */
export function ReturnCalculator({ amount, years, rate, onPress }: ReturnCalculatorProps) {
  const value = NumberFormatUtils.convertNumberToWord(calculateSipFutureValue(amount, years, rate));
  return (
    <View style={styles.card}>
      <Card onPress={onPress} padding={DIMENS.padding} trackingData={{ extraInfo: { component: 'Return Calculator' } }}>
        <View style={styles.head}>
          <TextView type={TextType.Action}>Estimated returns</TextView>
          <TextView color={Color.Primary} type={TextType.Action}>
            RE-CALCULATE
          </TextView>
        </View>
        <TextView color={Color.Text3} type={TextType.Body}>
          <TextView type={TextType.Headline4}>{`₹ ${NumberFormatUtils.formatRupee(amount)} `}</TextView>
          {'invested in a '}
          <TextView type={TextType.Headline4}>{`monthly SIP, ${years} years `}</TextView>
          {'ago would have amounted to '}
          <TextView color={Color.Primary} type={TextType.Headline4}>{`₹${value}`}</TextView>
        </TextView>
      </Card>
    </View>
  );
}
