import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Drawing } from '@/ui/illustrations/Drawing';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

const styles = StyleSheet.create({
  all: { alignItems: 'center', gap: DIMENS.mediumMargin },
  text: { textAlign: 'center' },
});

/** Thanks for a rating. `hasRoomForMore` adds the hope for five stars. */
export const Thanks = ({ hasRoomForMore }: { hasRoomForMore: boolean }) => (
  <View style={styles.all}>
    <Drawing name="order-placed" width={200} />
    <TextView accessibilityRole="header" style={styles.text} type={TextType.Headline4}>
      Thank you for the feedback!
    </TextView>
    {hasRoomForMore ? (
      <TextView color={Color.Text3} style={styles.text} type={TextType.Body}>
        We look forward to serve you better and receive a full house of 5 stars.
      </TextView>
    ) : null}
  </View>
);
