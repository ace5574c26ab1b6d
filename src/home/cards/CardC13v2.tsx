import type { CardProps, FeedCard } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { ActionCard } from './ActionCard';

const USUAL_SIZE = 80;

/** Here the picture belongs to the words: it has a usual size, and does not stand without them. */
function withPicture(card: FeedCard): FeedCard {
  const { title, description, thumbnailV2 } = card;
  if (!thumbnailV2 || !(title?.text || description?.text)) return { ...card, thumbnailV2: null };
  const { width, height } = thumbnailV2;
  return { ...card, thumbnailV2: { ...thumbnailV2, width: width || USUAL_SIZE, height: height || USUAL_SIZE } };
}

/** The same card, shown as long as the server sends it. */
export function CardC13v2({ cardData, ...place }: CardProps) {
  const act = useCardAction(cardData);
  return (
    <ActionCard cardData={withPicture(cardData)} onPress={act} style={{ borderColor: 'transparent' }} {...place} />
  );
}
