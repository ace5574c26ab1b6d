import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordPress } from '@/services/analytics';
import { DIMENS } from '@/ui/theme/dimens';
import { HomeScreenUtils } from '../feed/homeScreenUtils';
import type { CardProps } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { OutlinedCard, OutlinedRow } from './OutlinedCard';

/** An outlined row with an arrow, across the whole width. */
export function CardC25({ cardData, cardsRow }: CardProps) {
  const act = useCardAction(cardData);
  const follow = () => {
    act();
    const extraInfo = HomeScreenUtils.analytics.card.getTrackingInfoExtraData(cardData, cardsRow);
    recordPress({ eventName: EVENT_BUTTON_CLICKED, extraInfo });
  };
  return (
    <OutlinedCard onPress={follow}>
      <OutlinedRow cardData={cardData} paddingVertical={DIMENS.padding40} titleType={TextType.Action} />
    </OutlinedCard>
  );
}
