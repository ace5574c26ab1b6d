import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_TILES_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { HomeScreenUtils } from '../feed/homeScreenUtils';
import type { CardProps } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { CardText } from './CardText';
import { ThemedPicture, themedUrl } from './ThemedPicture';
import { CardC23Utils } from './tiles';
import { tokenColor } from './tokenColor';

const styles = StyleSheet.create({
  tile: { marginVertical: DIMENS.mediumMargin },
  box: { borderRadius: DIMENS.radius12, overflow: 'hidden', marginBottom: DIMENS.margin },
  content: { alignItems: 'center' },
  icon: {
    width: 75,
    height: 75,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: DIMENS.mediumMargin,
    borderRadius: DIMENS.radius12,
  },
  title: { textAlign: 'center' },
});

/** An icon over a short name, one of several tiles side by side. */
export function CardC23({ cardData, cardsRow, cardIndex }: CardProps) {
  const theme = useTheme();
  const { width: windowWidth } = useWindowDimensions();
  const act = useCardAction(cardData);
  const { thumbnailV2, title, backgroundColorEnum } = cardData;
  const position = { cardsCount: cardsRow.cards?.length ?? 1, cardIndex, windowWidth };
  const extraInfo = HomeScreenUtils.analytics.card.getTrackingInfoExtraData(cardData, cardsRow);
  return (
    <View style={[styles.tile, CardC23Utils.getCardWidthAndMarginInfo(position)]}>
      <View style={styles.box}>
        <Touchable onPress={act} style={styles.content} trackingData={{ eventName: EVENT_TILES_CLICKED, extraInfo }}>
          {themedUrl(thumbnailV2, theme) ? (
            <View style={[styles.icon, { backgroundColor: tokenColor(theme, backgroundColorEnum, Color.BG9) }]}>
              <ThemedPicture of={thumbnailV2} />
            </View>
          ) : null}
          <CardText of={title} style={styles.title} type={TextType.Tag3} />
        </Touchable>
      </View>
    </View>
  );
}
