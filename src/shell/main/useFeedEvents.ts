import { useEffect, useRef } from 'react';
import { HomeScreenSectionViewEvent } from '@/home/feed/events';
import { recordView } from '@/services/analytics';

/** Records each card of a feed once, when it comes into view while the main screen is on top. */
export function useFeedEvents(isFocused: boolean) {
  const seen = useRef(new Set<string>()).current;

  useEffect(() => {
    if (!isFocused) return undefined;
    return HomeScreenSectionViewEvent.onChanged(({ card, row }) => {
      if (!card.id || seen.has(card.id)) return;
      seen.add(card.id);
      if (!card.version) return;
      const { header, category, personaType, abValue } = card.analytics ?? {};
      const extraInfo = {
        label: card.name ?? '',
        header: row?.title || header || '',
        category: category ?? '',
        personaType: personaType ?? '',
        abValue: abValue ?? '',
      };
      recordView({ eventName: 'SectionView', extraInfo }, false);
    });
  }, [isFocused]);
}
