import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Card } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { HomeScreenUtils } from '../feed/homeScreenUtils';
import type { CardProps } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { BannerPicture } from './BannerPicture';
import { CardPill } from './CardPill';
import { CardText } from './CardText';
import { themedUrl } from './ThemedPicture';
import { tokenColor } from './tokenColor';
import { useCardBox } from './useCardBox';

const styles = StyleSheet.create({
  card: { marginRight: DIMENS.margin, marginBottom: DIMENS.margin },
  tag: { position: 'absolute', top: 24, left: 18, paddingHorizontal: DIMENS.mediumPadding, paddingVertical: 4 },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: DIMENS.padding,
  },
  description: { flex: 1, minWidth: '10%' },
  button: { marginLeft: 14, marginRight: 2 },
});

/** A picture, and below it a line of text and a button. */
export function CardC12({ cardData, scrollable, cardsRow }: CardProps) {
  const theme = useTheme();
  const { width, marginLeft } = useCardBox(cardData, { scrollable });
  const act = useCardAction(cardData);
  const { image, tag, description, cta, footer, backgroundColor } = cardData;
  const { analytics } = HomeScreenUtils;
  return (
    <Card
      isTouchOnly={Boolean(cta?.text)}
      onPress={act}
      padding={0}
      radius={DIMENS.radius20}
      style={[styles.card, { width, marginLeft }]}
      trackingData={{ extraInfo: analytics.card.getTrackingInfoExtraData(cardData, cardsRow) }}
    >
      {themedUrl(image, theme) ? (
        <View style={{ backgroundColor: tokenColor(theme, backgroundColor, Color.BG6) }}>
          <BannerPicture cardData={cardData} width={width} />
          <View style={styles.tag}>
            <CardText numberOfLines={2} of={tag} type={TextType.Label2} />
          </View>
        </View>
      ) : null}
      {description?.text || cta?.text ? (
        <View style={[styles.footer, { backgroundColor: tokenColor(theme, footer?.backgroundColorEnum, Color.BG7) }]}>
          <View style={styles.description}>
            <CardText numberOfLines={2} of={description} style={{ lineHeight: 22 }} type={TextType.Tag3} />
          </View>
          {cta?.text ? (
            <CardPill
              cta={cta}
              extraInfo={analytics.cta.getTrackingInfoExtraData(cardData, cardsRow)}
              onPress={act}
              style={styles.button}
              defaultFill={Color.BG7}
            />
          ) : null}
        </View>
      ) : null}
    </Card>
  );
}
