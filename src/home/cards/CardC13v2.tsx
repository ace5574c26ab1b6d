import type { CardProps } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { ActionCard } from './ActionCard';

/** The same card, shown as long as the server sends it. */
export function CardC13v2({ cardData, ...place }: CardProps) {
  const act = useCardAction(cardData);
  return <ActionCard cardData={cardData} onPress={act} style={{ borderColor: 'transparent' }} {...place} />;
}
