import { useWindowDimensions } from 'react-native';
import { HomeScreenUtils } from '../feed/homeScreenUtils';
import type { FeedCard } from '../feed/types';

interface Place {
  scrollable: boolean;
  /** The row's cards, for types that place themselves by their position. */
  cards?: readonly unknown[] | null;
  cardIndex?: number;
}

/** Width and left margin of a card in its row. */
export function useCardBox(cardData: FeedCard, place: Place) {
  const { width: windowWidth } = useWindowDimensions();
  return HomeScreenUtils.card.getCardWidthAndMarginInfo({ cardData, windowWidth, ...place });
}
