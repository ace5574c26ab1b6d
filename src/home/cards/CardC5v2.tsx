import { StyleSheet } from 'react-native';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { DIMENS } from '@/ui/theme/dimens';
import { HomeScreenUtils } from '../feed/homeScreenUtils';
import type { CardProps } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { OutlinedCard, OutlinedRow } from './OutlinedCard';

const styles = StyleSheet.create({ card: { marginHorizontal: DIMENS.margin, marginBottom: DIMENS.margin } });

/** Like C5, but with an outline and no background. */
export function CardC5v2({ cardData, cardsRow }: CardProps) {
  const act = useCardAction(cardData, { withData: false });
  const extraInfo = HomeScreenUtils.analytics.card.getTrackingInfoExtraData(cardData, cardsRow);
  return (
    <OutlinedCard onPress={act} style={styles.card} trackingData={{ eventName: EVENT_CARD_CLICKED, extraInfo }}>
      <OutlinedRow cardData={cardData} paddingVertical={DIMENS.largePadding} titleType={TextType.Body} />
    </OutlinedCard>
  );
}
