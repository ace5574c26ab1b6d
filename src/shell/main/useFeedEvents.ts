import { useEffect, useRef } from 'react';
import { HomeScreenSectionViewEvent, MandatoryActionsEvent } from '@/home/events';
import { MandatoryActionsUtils } from '@/home/mandatoryActions';
import { recordView } from '@/services/analytics';

/** Records each card of a feed once, when it comes into view while the main screen is on top. */
export function useFeedEvents(isFocused: boolean) {
  const seen = useRef(new Set<string>()).current;
  const hasCounted = useRef(false);

  useEffect(() => {
    if (!isFocused) return undefined;
    const stopViews = HomeScreenSectionViewEvent.onChanged(({ card, row }) => {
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
    const stopActions = MandatoryActionsEvent.onChanged((message) => {
      if (message.type !== 'view' || !message.visible || hasCounted.current) return;
      hasCounted.current = true;
      MandatoryActionsUtils.updateActionViewedCountByKey(message.key).catch(console.debug);
    });
    return () => {
      stopViews();
      stopActions();
    };
  }, [isFocused]);
}
