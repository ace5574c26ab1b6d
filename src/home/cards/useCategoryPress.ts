import { onCardClicked } from '@/app/destinations/cardActions';
import { useNavigation } from '@/app/navigation/useNavigation';
import { CtaTarget } from '@/names/ctaTargets';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { recordPress } from '@/services/analytics';
import type { CardProps } from '../feed/types';

/** Opens the funds of the card's category. The action that the server has given the card is ignored. */
export function useCategoryPress({ cardData, cardsRow }: Pick<CardProps, 'cardData' | 'cardsRow'>): () => void {
  const navigation = useNavigation();
  return () => {
    onCardClicked(navigation, CtaTarget.MF_CATEGORY_LISTING_SCREEN, cardData.nextScreen, cardData.data);
    recordPress({
      eventName: EVENT_CARD_CLICKED,
      extraInfo: { label: cardData.name, header: cardsRow.title },
    });
  };
}
