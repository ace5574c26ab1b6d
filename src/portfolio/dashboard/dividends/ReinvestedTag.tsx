import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { PlanType } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const styles = StyleSheet.create({
  tag: { height: 16, paddingHorizontal: 6, borderWidth: DIMENS.borderWidth, borderRadius: 8, justifyContent: 'center' },
});

/** Marks a fund whose dividends are reinvested in it. */
export function ReinvestedTag({ planType }: { planType: PlanType | null | undefined }) {
  const theme = useTheme();
  if (planType !== PlanType.DIVIDEND_REINVEST) return null;
  return (
    <View style={[styles.tag, { borderColor: theme[Color.SuccessBorder] }]}>
      <TextView color={Color.Text13} type={TextType.Tag4}>
        Re-invested
      </TextView>
    </View>
  );
}
