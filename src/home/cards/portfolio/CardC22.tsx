import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Card } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useFaces } from '@/ui/theme/fonts';
import { Ground } from '@/ui/theme/Ground';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FONTS } from '@/ui/theme/typography';
import type { CardProps } from '../../feed/types';
import { useCardAction } from '../../feed/useCardAction';
import { CardPill } from '../CardPill';
import { CardText } from '../CardText';
import { ThemedPicture } from '../ThemedPicture';
import { tokenColor } from '../tokenColor';
import { useCardBox } from '../useCardBox';
import { CurrentValue } from './CurrentValue';
import { card22Utils } from './card22Utils';
import { InvestedAmount, ValueDate } from './PortfolioTexts';

const styles = StyleSheet.create({
  card: { marginRight: DIMENS.margin, marginBottom: DIMENS.margin, borderWidth: 0 },
  body: { padding: DIMENS.padding, paddingBottom: 10 },
  title: { fontFamily: FONTS.inter.w800.normal, fontSize: 22, lineHeight: 26, letterSpacing: -0.05 },
  label: { fontFamily: FONTS.inter.wNormal.normal, marginTop: DIMENS.mediumMargin },
  icon: { position: 'absolute', top: DIMENS.mediumMargin, right: DIMENS.mediumMargin },
  footer: { flexDirection: 'row', alignItems: 'center', padding: DIMENS.padding },
  invested: { flex: 1, marginRight: DIMENS.mediumMargin },
  pill: { marginRight: DIMENS.tinyMargin },
});

function Content({ cardData, scrollable, cardsRow }: CardProps) {
  useFaces('Inter-Regular', 'Inter-ExtraBold');
  const theme = useTheme();
  const { width, marginLeft } = useCardBox(cardData, { scrollable });
  const act = useCardAction(cardData);
  const { title, subTitle, description, cta, thumbnailV2, backgroundColor, footer } = cardData;
  const extraInfo = card22Utils.getTrackingInfo(cardData, cardsRow);
  return (
    <Card
      isTouchOnly
      onPress={act}
      padding={0}
      radius={DIMENS.radius20}
      style={[styles.card, { width, marginLeft }]}
      trackingData={{ extraInfo }}
    >
      <View style={[styles.body, { backgroundColor: tokenColor(theme, backgroundColor, Color.BG6) }]}>
        <CardText of={title} style={styles.title} type={TextType.Headline2} />
        <CardText of={subTitle} style={styles.label} type={TextType.Subtitle3} />
        <CurrentValue cardData={cardData} width={width - 32} />
        <ValueDate cardData={cardData} />
        <ThemedPicture borderRadius={DIMENS.radius20} of={thumbnailV2} style={styles.icon} />
      </View>
      <View style={[styles.footer, { backgroundColor: tokenColor(theme, footer?.backgroundColorEnum, Color.BG7) }]}>
        <View style={styles.invested}>
          <CardText of={description} style={{ lineHeight: 22 }} type={TextType.Tag3} />
          <InvestedAmount cardData={cardData} type={TextType.Headline4} />
        </View>
        <CardPill
          cta={cta}
          extraInfo={{ ...extraInfo, label: cta?.text ?? '' }}
          onPress={act}
          style={styles.pill}
          defaultFill={Color.BG7}
        />
      </View>
    </Card>
  );
}

/** The user's portfolio: its value, and below it the invested amount. The background is dark in both themes. */
export const CardC22 = (props: CardProps) => (
  <Ground is="night">
    <Content {...props} />
  </Ground>
);
