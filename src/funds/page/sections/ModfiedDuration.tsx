import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { Icon } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { type InsightEntry, isBetter, numberIn } from './insights';

const styles = StyleSheet.create({
  ground: {
    flexDirection: 'row',
    alignSelf: 'center',
    alignItems: 'flex-end',
    gap: DIMENS.largeMargin,
    paddingHorizontal: DIMENS.marginLarge,
    borderBottomWidth: 2,
  },
  block: { width: 44, borderWidth: 2, borderRadius: DIMENS.radius4, alignItems: 'center', justifyContent: 'center' },
});

/**
 * A short and a long bar. The fund's is the short one if its duration is below that of its category. It has a tick if
 * the fund is better than its category.
 */
export function ModfiedDuration({ insight }: { insight: InsightEntry }) {
  const theme = useTheme();
  const isShort = numberIn(insight.catgory) > numberIn(insight.fund);
  const block = (height: number, isFund: boolean) => (
    <View
      style={[
        styles.block,
        { height, borderColor: theme[Color.Text3], backgroundColor: theme[isFund ? Color.BG4 : Color.BG2] },
      ]}
    >
      {isFund && isBetter(insight) ? <Icon color={Color.Success} name="checkmark" size={24} /> : null}
    </View>
  );
  return (
    <View style={[styles.ground, { borderBottomColor: theme[Color.Border2] }]}>
      {block(36, isShort)}
      {block(64, !isShort)}
    </View>
  );
}
