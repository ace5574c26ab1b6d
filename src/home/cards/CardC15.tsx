import { StyleSheet, View } from 'react-native';
import { TextType } from '@/names/textTypes';
import { Card } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { HomeScreenUtils } from '../feed/homeScreenUtils';
import type { CardProps } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { BannerPicture } from './BannerPicture';
import { CardText } from './CardText';
import { themedUrl } from './ThemedPicture';
import { useCardBox } from './useCardBox';

const styles = StyleSheet.create({
  card: { marginRight: DIMENS.margin, marginBottom: DIMENS.margin, borderColor: 'transparent' },
  tag: { position: 'absolute', top: 28, left: 28, paddingHorizontal: DIMENS.mediumPadding, paddingVertical: 4 },
});

/** Older servers still send the card with this id. It is drawn as an empty space. */
const HIDDEN = 'regular_fund';

/** A picture that can be tapped, with a small label. */
export function CardC15({ cardData, scrollable, cardsRow, cardIndex }: CardProps) {
  const { width, marginLeft } = useCardBox(cardData, { scrollable, cards: cardsRow.cards, cardIndex });
  const theme = useTheme();
  const act = useCardAction(cardData);
  const cardStyle = [styles.card, { width, marginLeft }];
  if (cardData.id === HIDDEN) return <View style={cardStyle} />;
  return (
    <Card
      onPress={act}
      padding={0}
      radius={cardData.radius ?? DIMENS.radius20}
      style={cardStyle}
      trackingData={{ extraInfo: HomeScreenUtils.analytics.card.getTrackingInfoExtraData(cardData, cardsRow) }}
    >
      <BannerPicture cardData={cardData} style={{ borderRadius: DIMENS.borderRadius }} width={width - 2} />
      {themedUrl(cardData.image, theme) ? (
        <View style={styles.tag}>
          <CardText numberOfLines={2} of={cardData.tag} style={{ lineHeight: 16 }} type={TextType.Tag} />
        </View>
      ) : null}
    </Card>
  );
}
