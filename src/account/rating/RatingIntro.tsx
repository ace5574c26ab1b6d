import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Drawing } from '@/ui/illustrations/Drawing';
import { TextView } from '@/ui/kit';
import { StarRow } from '@/ui/widgets/StarRow';
import { sheetStyles } from './RatingForm';

/** The first page of the sheet, until the user taps a star. */
export const RatingIntro = ({ onRate }: { onRate: (stars: number) => void }) => (
  <View style={sheetStyles.page}>
    <Drawing name="our-story" width={182} />
    <View style={sheetStyles.words}>
      <TextView accessibilityRole="header" style={sheetStyles.text} type={TextType.Headline4}>
        We’re having a great journey together!
      </TextView>
      <TextView color={Color.Text3} style={sheetStyles.text} type={TextType.Body}>
        Isn’t it amazing how we bonded together in such a short period!
      </TextView>
    </View>
    <TextView style={sheetStyles.text} type={TextType.Body}>
      How is your experience with VONTRA app?
    </TextView>
    <StarRow onRate={onRate} size={34} stars={0} />
  </View>
);
