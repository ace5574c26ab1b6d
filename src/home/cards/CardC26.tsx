import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TouchableV2 } from '@/ui/widgets/TouchableV2';
import type { CardProps } from '../feed/types';
import { CardText } from './CardText';
import { ThemedPicture } from './ThemedPicture';
import { CardC26Utils } from './tiles';
import { tokenColor } from './tokenColor';
import { useCategoryPress } from './useCategoryPress';

const styles = StyleSheet.create({
  tile: { marginBottom: DIMENS.margin, borderWidth: 1, borderRadius: DIMENS.radius12, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin, padding: DIMENS.paddingMediumHigh },
  texts: { flex: 1 },
  subTitle: { marginTop: DIMENS.smallMargin, lineHeight: 18 },
});

/** A tile with a category of funds and what it is good for. Several of them share the width of the screen. */
export function CardC26({ cardData, cardsRow, cardIndex }: CardProps) {
  const theme = useTheme();
  const { width: windowWidth } = useWindowDimensions();
  const open = useCategoryPress({ cardData, cardsRow });
  const position = { cardsCount: cardsRow.cards?.length ?? 1, cardIndex, windowWidth };
  const colors = {
    backgroundColor: tokenColor(theme, cardData.backgroundColorEnum, Color.BG),
    borderColor: theme[Color.Border9],
  };
  return (
    <View style={[styles.tile, colors, CardC26Utils.getCardWidthAndMarginInfo(position)]}>
      <TouchableV2 onPress={open} style={styles.row}>
        <View style={styles.texts}>
          <CardText numberOfLines={1} of={cardData.title} type={TextType.Action} />
          <CardText numberOfLines={3} of={cardData.subTitle} style={styles.subTitle} type={TextType.Tag} />
        </View>
        <ThemedPicture borderRadius={4} of={cardData.thumbnailV2} size={32} />
      </TouchableV2>
    </View>
  );
}
