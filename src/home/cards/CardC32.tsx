import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TouchableV2 } from '@/ui/widgets/TouchableV2';
import type { CardProps } from '../feed/types';
import { CardText } from './CardText';
import { ThemedPicture } from './ThemedPicture';
import { tokenColor } from './tokenColor';
import { useCategoryPress } from './useCategoryPress';

const styles = StyleSheet.create({
  outer: { marginBottom: DIMENS.margin },
  chip: { marginHorizontal: 6, borderWidth: 1, borderRadius: DIMENS.radius12, overflow: 'hidden' },
  content: {
    height: 70,
    minWidth: 84,
    paddingHorizontal: DIMENS.paddingMedium,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

/** A category of funds: an icon, and its name below. */
export function CardC32({ cardData, cardsRow }: CardProps) {
  const theme = useTheme();
  const open = useCategoryPress({ cardData, cardsRow });
  const colors = {
    backgroundColor: tokenColor(theme, cardData.backgroundColorEnum, Color.BG),
    borderColor: theme[Color.Border9],
  };
  return (
    <View style={styles.outer}>
      <View style={[styles.chip, colors]}>
        <TouchableV2 onPress={open} style={styles.content}>
          <ThemedPicture of={cardData.thumbnailV2} size={24} />
          <CardText numberOfLines={1} of={cardData.title} type={TextType.Body5} />
        </TouchableV2>
      </View>
    </View>
  );
}
