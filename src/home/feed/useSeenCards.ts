import { useEffect, useRef } from 'react';
import { recordView } from '@/services/analytics';
import { HomeScreenSectionViewEvent, type SeenCard } from './events';

/** Records each card of a feed once, when it comes into view while the screen is on top. */
export function useSeenCards(isFocused: boolean, more?: (card: SeenCard) => object) {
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
        ...more?.(card),
      };
      recordView({ eventName: 'SectionView', extraInfo }, false);
    });
  }, [isFocused]);
}
