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
import { ThemedPicture } from './ThemedPicture';
import { CardC14Utils } from './tiles';
import { tokenColor } from './tokenColor';

const styles = StyleSheet.create({
  tile: { marginVertical: DIMENS.mediumMargin },
  // As high as the tile beside it, whose title may take two lines.
  box: { flexGrow: 1, borderRadius: DIMENS.radius14, overflow: 'hidden', marginBottom: DIMENS.margin },
  ground: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', padding: DIMENS.padding },
  icon: { marginRight: DIMENS.mediumMargin },
  title: { flex: 1 },
});

/** A tile with an icon and a title. Several of them share the width of the screen. */
export function CardC14({ cardData, cardsRow, cardIndex }: CardProps) {
  const theme = useTheme();
  const { width: windowWidth } = useWindowDimensions();
  const act = useCardAction(cardData);
  const position = { cardsCount: cardsRow.cards?.length ?? 1, cardIndex, windowWidth };
  const extraInfo = HomeScreenUtils.analytics.card.getTrackingInfoExtraData(cardData, cardsRow);
  return (
    <View style={[styles.tile, CardC14Utils.getCardWidthAndMarginInfo(position)]}>
      <View style={styles.box}>
        <Touchable
          onPress={act}
          style={[styles.ground, { backgroundColor: tokenColor(theme, cardData.backgroundColorEnum, Color.BG9) }]}
          trackingData={{ eventName: EVENT_TILES_CLICKED, extraInfo }}
        >
          <ThemedPicture of={cardData.thumbnailV2} style={styles.icon} vector={{ width: 24, height: 26 }} />
          <CardText of={cardData.title} style={styles.title} type={TextType.Action} />
        </Touchable>
      </View>
    </View>
  );
}
