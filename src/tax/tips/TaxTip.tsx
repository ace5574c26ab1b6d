import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ImageView } from '@/ui/widgets/ImageView';
import type { TipCard } from './types';

const HEIGHT = 250;

const styles = StyleSheet.create({
  card: { borderRadius: DIMENS.radius12, overflow: 'hidden', justifyContent: 'flex-end' },
  picture: { position: 'absolute', width: '100%', height: '100%' },
});

interface TaxTipProps {
  card: TipCard;
  /** The card shares its row with others. */
  isCompact: boolean;
  onPress: (card: TipCard) => void;
  tab: string;
}

/** The short version of a tip, written on its picture. */
export function TaxTip({ card, isCompact, onPress, tab }: TaxTipProps) {
  const theme = useTheme();
  const { id, title, description, image, height } = card;
  // On a card without a picture, the colour of the app's background could not be read.
  const byDefault = theme[image?.url || image?.placeHolderColor ? Color.BG : Color.Text1];
  const colored = (color?: string | null) => ({ color: color || byDefault });
  return (
    <Touchable
      onPress={() => onPress(card)}
      style={[
        styles.card,
        { height: height || HEIGHT, backgroundColor: image?.placeHolderColor || theme[Color.Border1] },
      ]}
      trackingData={{ eventName: EVENT_CARD_CLICKED, extraInfo: { tab, type: 'Tax Tip', label: title?.text, id } }}
    >
      {image?.url ? <ImageView source={{ uri: image.url }} style={styles.picture} /> : null}
      <View style={{ padding: isCompact ? DIMENS.padding : DIMENS.largePadding }}>
        <TextView numberOfLines={isCompact ? 2 : 1} style={colored(title?.color)} type={TextType.Headline3}>
          {title?.text}
        </TextView>
        <TextView numberOfLines={3} style={colored(description?.color)} type={TextType.Body}>
          {description?.text}
        </TextView>
      </View>
    </Touchable>
  );
}
