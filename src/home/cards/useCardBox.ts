import { useWindowDimensions } from 'react-native';
import { HomeScreenUtils } from '../feed/homeScreenUtils';
import type { FeedCard } from '../feed/types';

interface RowPosition {
  scrollable: boolean;
  /** All cards of the row. With them, only the first card of the row gets a left margin. */
  cards?: readonly unknown[] | null;
  cardIndex?: number;
}

/** Width and left margin of a card in its row. */
export function useCardBox(cardData: FeedCard, position: RowPosition) {
  const { width: windowWidth } = useWindowDimensions();
  return HomeScreenUtils.card.getCardWidthAndMarginInfo({ cardData, windowWidth, ...position });
}
