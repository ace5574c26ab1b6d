import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Drawing } from '@/ui/illustrations/Drawing';
import { Divider, Icon, TextView } from '@/ui/kit';
import { Gradient } from '@/ui/kit/Gradient';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { useFund } from '../FundContext';

const ADVANTAGES = [
  ['no-commission', '0% commission'],
  ['heart', '25L+ Indians trust us'],
  ['lock', '100% transparent'],
] as const;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: DIMENS.margin,
    paddingHorizontal: DIMENS.margin,
    paddingVertical: DIMENS.mediumMargin,
  },
  text: { flex: 1 },
  badge: { flexDirection: 'row', alignItems: 'center', padding: DIMENS.margin, gap: DIMENS.margin },
  promises: { flex: 1, gap: DIMENS.mediumMargin },
  promise: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
});

/** The fund's advantages in short, and below them those of the app. */
export function MiniInsight() {
  const theme = useTheme();
  const { miniInsights } = useFund();
  return (
    <Gradient
      colors={[theme[Color.BG], theme[Color.SuccessBG]]}
      style={{ borderBottomWidth: 2, borderBottomColor: theme[Color.Success] }}
    >
      {miniInsights?.map((highlight) => (
        <View key={highlight?.title} style={styles.row}>
          <Icon color={Color.Success} name={highlight?.image} />
          <View style={styles.text}>
            <TextView type={TextType.Action}>{highlight?.title}</TextView>
            <TextView color={Color.Text2} type={TextType.Body}>
              {highlight?.insight}
            </TextView>
          </View>
        </View>
      ))}
      {miniInsights ? <Divider style={{ height: 2 }} /> : null}
      <View style={styles.badge}>
        <Drawing name="mandate-set-up" width={104} />
        <View style={styles.promises}>
          {ADVANTAGES.map(([icon, text]) => (
            <View key={icon} style={styles.promise}>
              <Icon color={Color.Success} name={icon} size={20} />
              <TextView type={TextType.Action}>{text}</TextView>
            </View>
          ))}
        </View>
      </View>
    </Gradient>
  );
}
