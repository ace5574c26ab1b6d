import { MandatoryActionsEvent } from '../feed/events';
import type { CardProps } from '../feed/types';
import { useCardVisible } from '../feed/useCardVisible';
import { ActionCard } from './ActionCard';

/** Shown only a few times a month. `shell/main/useMandatoryActions` counts its views and handles the tap. */
export function CardC13({ cardData, ...place }: CardProps) {
  const key = cardData.cta?.target ?? '';
  useCardVisible([cardData.id], (visible) => {
    if (visible) MandatoryActionsEvent.notifyChanged({ type: 'view', visible, key });
  });
  const act = () => MandatoryActionsEvent.notifyChanged({ type: 'clicked', cardData });
  return <ActionCard cardData={cardData} onPress={act} bitmapBackground="#FFFFFF" {...place} />;
}
