import { useEffect, useRef } from 'react';
import { recordView } from '@/services/analytics';
import { HomeScreenSectionViewEvent, type SeenCard } from './events';

/** Records an analytics event for each card of a feed that the user sees while the screen is focused, once for each. */
export function useSeenCards(isFocused: boolean, moreInfo?: (card: SeenCard) => object) {
  const seen = useRef(new Set<string>()).current;

  useEffect(() => {
    if (!isFocused) return undefined;
    return HomeScreenSectionViewEvent.onChanged(({ card, row }) => {
      if (!card.id || seen.has(card.id)) return;
      seen.add(card.id);
      if (!card.version) return;
      const extraInfo = {
        label: card.name ?? '',
        header: row?.title || card.analytics?.header || '',
        category: card.analytics?.category ?? '',
        ...moreInfo?.(card),
      };
      recordView({ eventName: 'SectionView', extraInfo }, false);
    });
  }, [isFocused]);
}
