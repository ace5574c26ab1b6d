import { onCardClicked } from '@/app/destinations/cardActions';
import { useNavigation } from '@/app/navigation/useNavigation';
import type { FeedCard } from './types';

/**
 * Runs the action that the server has given a card; nothing happens without one. With `withData: false` the action does
 * not get the card's data.
 */
export function useCardAction({ cta, nextScreen, data }: FeedCard, { withData = true } = {}): () => void {
  const navigation = useNavigation();
  return () => {
    if (cta) onCardClicked(navigation, cta.target, nextScreen, withData ? data : undefined);
  };
}
