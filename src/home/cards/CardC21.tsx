import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Card } from '@/ui/kit';
import { useFaces } from '@/ui/theme/fonts';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FONTS } from '@/ui/theme/typography';
import type { CardProps } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { CardText } from './CardText';
import { tokenColor } from './tokenColor';

const styles = StyleSheet.create({
  // Cancels the margin between two sections, so that the next one begins right below the banner.
  card: { marginBottom: -24, borderWidth: 0 },
  words: { paddingHorizontal: 36, paddingVertical: 34 },
  small: { fontSize: 10, lineHeight: 20 },
  subTitle: { paddingBottom: 16 },
  title: {
    fontFamily: FONTS.primary.w900.normal,
    fontSize: 24,
    lineHeight: 28,
    paddingBottom: 12,
    textTransform: 'uppercase',
  },
});

/** A banner of text across the whole width. */
export function CardC21({ cardData }: CardProps) {
  useFaces('Nunito-Black');
  const theme = useTheme();
  const { width } = useWindowDimensions();
  const act = useCardAction(cardData);
  const { name, backgroundColorEnum, subTitle, title, description } = cardData;
  return (
    <Card
      onPress={act}
      padding={0}
      radius={0}
      style={[styles.card, { width, backgroundColor: tokenColor(theme, backgroundColorEnum, Color.BG11) }]}
      trackingData={{ extraInfo: { label: String(name ?? '') } }}
    >
      <View style={styles.words}>
        <CardText of={subTitle} style={[styles.small, styles.subTitle]} type={TextType.Tag3} />
        <CardText of={title} style={styles.title} type={TextType.Headline2} />
        <CardText of={description} style={styles.small} type={TextType.Tag3} />
      </View>
    </Card>
  );
}
