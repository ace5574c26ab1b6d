import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { CardProps } from '../feed/types';

const styles = StyleSheet.create({
  band: { paddingTop: DIMENS.padding28, paddingBottom: DIMENS.padding48, paddingHorizontal: DIMENS.padding },
});

/** A note at the end of a feed, such as the one on market risks. */
export function CardC29({ cardData: { description } }: CardProps) {
  const theme = useTheme();
  return (
    <View style={[styles.band, { backgroundColor: theme[Color.BG15] }]}>
      <TextView color={Color.Text4} type={TextType.Body3}>
        {description?.text}
      </TextView>
    </View>
  );
}
