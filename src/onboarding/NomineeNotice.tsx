import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { COLORS } from '@/ui/theme/themeConfig';

const styles = StyleSheet.create({
  box: {
    marginTop: DIMENS.mediumMargin,
    marginHorizontal: DIMENS.margin,
    padding: DIMENS.paddingMedium,
    borderWidth: DIMENS.borderWidth,
    borderColor: COLORS.red700,
    borderRadius: DIMENS.radius16,
    backgroundColor: COLORS.red200,
    gap: DIMENS.marginMedium,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin, marginBottom: -DIMENS.smallMargin },
});

/** Each paragraph has a text, bold words and another text. */
const PARAGRAPHS = [
  [
    'As per SEBI guidelines, investors must add nominee to all their folios by ',
    'March 31st 2023',
    " , or their folios will be frozen (i.e investors won't be able to redeem).",
  ],
  [
    'For some of your existing folios there is no nominee added. Click on ',
    'Nominee Details',
    ' above to add nominee for all your existing folios.',
  ],
  ['', 'Phone number verification', '  is required for adding Nominee if the verification is not already done.'],
  ['Please note that this nominee will be used for ', 'all new folios', ' that will be created by you'],
] as const;

/** For investors without a nominee. It is red in both themes. */
export const NomineeNotice = () => (
  <Ground is="light">
    <View style={styles.box}>
      <View style={styles.head}>
        <TextView accessibilityRole="header" color={Color.Error} type={TextType.H2}>
          Add your nominee asap
        </TextView>
        <Icon name="errorRed" size={20} type="error" />
      </View>
      {PARAGRAPHS.map(([before, strong, after]) => (
        <TextView color={Color.Text2} key={strong} type={TextType.Body}>
          {before}
          <TextView type={TextType.H3}>{strong}</TextView>
          {after}
        </TextView>
      ))}
    </View>
  </Ground>
);
