import type { ImageStyle, StyleProp } from 'react-native';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ImageView } from '@/ui/widgets/ImageView';
import { HomeScreenUtils } from '../feed/homeScreenUtils';
import type { FeedCard } from '../feed/types';
import { themedUrl } from './ThemedPicture';

interface BannerPictureProps {
  cardData: Pick<FeedCard, 'image' | 'name'>;
  /** Of the card. The picture takes its share of it and keeps its proportions. */
  width: number;
  /** Where the pictures of several cards are drawn in one size. */
  sizeOf?: Pick<FeedCard, 'image'>;
  style?: StyleProp<ImageStyle>;
}

/** The main picture of a card. Words in it are read out by the card's name. */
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
