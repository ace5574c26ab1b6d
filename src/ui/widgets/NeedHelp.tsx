import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';

const styles = StyleSheet.create({
  line: { flexDirection: 'row', justifyContent: 'center', gap: DIMENS.smallMargin, padding: DIMENS.mediumPadding },
});

/** A link to customer support. Put it below everything that users can do on their own. */
export const NeedHelp = ({
  question = 'Need help?',
  link = 'Contact us',
  onPress,
}: {
  question?: string;
  link?: string;
  onPress: () => void;
}) => (
  <View style={styles.line}>
    <TextView type={TextType.Body}>{question}</TextView>
    <TextView accessibilityRole="link" color={Color.Primary} onPress={onPress} type={TextType.Action}>
      {link}
    </TextView>
  </View>
);
