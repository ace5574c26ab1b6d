import type { ImageStyle, StyleProp } from 'react-native';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ImageView } from '@/ui/widgets/ImageView';
import { HomeScreenUtils } from '../feed/homeScreenUtils';
import type { FeedCard } from '../feed/types';
import { themedUrl } from './ThemedPicture';

interface BannerPictureProps {
  cardData: Pick<FeedCard, 'image' | 'name'>;
  /** Width of the card. The picture fills the share of it that the server names, and keeps its aspect ratio. */
  width: number;
  /** Another card whose picture decides the size, so that the pictures of several cards are equally large. */
  sizeOf?: Pick<FeedCard, 'image'>;
  style?: StyleProp<ImageStyle>;
}

/** The main picture of a card. It may contain text, so screen readers read the card's name. */
export function BannerPicture({ cardData, width, sizeOf = cardData, style }: BannerPictureProps) {
  const theme = useTheme();
  const url = themedUrl(cardData.image, theme);
  if (!url) return null;
  const { imageWidth, imageHeight } = HomeScreenUtils.card.getImageWidthAndHeightByAspectRatioFromCardRow({
    cardData: sizeOf,
    cardWidth: width,
  });
  return (
    <ImageView
      accessibilityLabel={cardData.name ?? undefined}
      height={imageHeight}
      source={{ uri: url }}
      style={style}
      width={imageWidth}
    />
  );
}
