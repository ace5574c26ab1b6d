import { onCardClicked } from '@/app/destinations/cardActions';
import { useNavigation } from '@/app/navigation/useNavigation';
import type { FeedCard } from './types';

/**
 * Does what the server has put behind a card; nothing for a card without an action. Some types keep their data to
 * themselves.
 */
export function useCardAction({ cta, nextScreen, data }: FeedCard, { withData = true } = {}): () => void {
  const navigation = useNavigation();
  return () => {
    if (cta) onCardClicked(navigation, cta.target, nextScreen, withData ? data : undefined);
  };
}
