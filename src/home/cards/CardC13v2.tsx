import type { CardProps, FeedCard } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { ActionCard } from './ActionCard';

const DEFAULT_SIZE = 80;

/** C13v2 shows its picture only beside a text, and in a default size if the server names none. */
function withPicture(card: FeedCard): FeedCard {
  const { title, description, thumbnailV2 } = card;
  if (!thumbnailV2 || !(title?.text || description?.text)) return { ...card, thumbnailV2: null };
  const { width, height } = thumbnailV2;
  return { ...card, thumbnailV2: { ...thumbnailV2, width: width || DEFAULT_SIZE, height: height || DEFAULT_SIZE } };
}

/** Like C13, but shown as long as the server sends it. */
export function CardC13v2({ cardData, ...place }: CardProps) {
  const act = useCardAction(cardData);
  return (
    <ActionCard cardData={withPicture(cardData)} onPress={act} style={{ borderColor: 'transparent' }} {...place} />
  );
}
