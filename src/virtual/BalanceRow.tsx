import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { NO_FIGURE, RupeeFormatUtils } from '@/services/rupeeFormat';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin, marginBottom: DIMENS.mediumMargin },
});

/** Whole rupees, as everywhere in the practice portfolio. */
export const wholeRupees = (amount: number | null | undefined) => RupeeFormatUtils.formatRupee02(amount) || NO_FIGURE;

/** The practice money that the user has not invested. */
export const BalanceRow = ({ balance }: { balance: number | null | undefined }) => (
  <View style={styles.row}>
    <Icon name="wallet" size={20} type="active" />
    <TextView type={TextType.Headline4}>
      {wholeRupees(balance)}
      <TextView color={Color.Text3} type={TextType.Tag}>
        {' (Virtual Balance)'}
      </TextView>
    </TextView>
  </View>
);
