import { MandatoryActionsEvent } from '../feed/events';
import type { CardProps } from '../feed/types';
import { useCardVisible } from '../feed/useCardVisible';
import { ActionCard } from './ActionCard';

/** Shows a few times a month only. The main screen counts it and does what it asks for. */
export function CardC13({ cardData, ...place }: CardProps) {
  const key = cardData.cta?.target ?? '';
  useCardVisible([cardData.id], (visible) => {
    if (visible) MandatoryActionsEvent.notifyChanged({ type: 'view', visible, key });
  });
  const act = () => MandatoryActionsEvent.notifyChanged({ type: 'clicked', cardData });
  return <ActionCard cardData={cardData} onPress={act} pictureGround="#FFFFFF" {...place} />;
}
