import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

interface HeadlineReturnProps {
  /** As `getPackReturns` and `getFundReturns` give them. */
  of: readonly [label: string, value: string];
  iconSize?: number;
  align?: 'center' | 'flex-end';
}

const styles = StyleSheet.create({ value: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.smallMargin } });

/** The returns of a pack or a fund, with their period. Unknown returns do not have the colour of a gain. */
export function HeadlineReturn({ of: [label, value], iconSize = 24, align = 'center' }: HeadlineReturnProps) {
  const isGain = Number.parseFloat(value) >= 0;
  return (
    <View style={{ alignItems: align }}>
      <View style={styles.value}>
        <Icon name="graph" size={iconSize} type={isGain ? 'success' : 'error'} />
        <TextView color={isGain ? Color.Success : Color.Error} type={TextType.Action}>
          {`${value}%`}
        </TextView>
      </View>
      <TextView color={Color.Text3} type={TextType.Tag3}>
        {label}
      </TextView>
    </View>
  );
}
