import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { getFormattedDate } from '@/services/dates';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { ItemCard } from '@/ui/widgets/ItemCard';
import { wholeRupees } from '../BalanceRow';
import type { VirtualSip } from './VirtualSipsView';

const styles = StyleSheet.create({
  facts: { flexDirection: 'row', gap: DIMENS.mediumMargin, marginTop: DIMENS.marginMedium },
  dates: { flex: 1, alignItems: 'flex-end', gap: DIMENS.tinyMargin },
});

interface Props {
  sipInfo: VirtualSip;
  /** Set only if the user has another SIP in the same fund, but in another folio. */
  folio: string | undefined;
  onCardPress: (id: string) => void;
}

/** One practice SIP in a list. */
export function VirtualSipCard({ sipInfo, folio, onCardPress }: Props) {
  const { sipId, productName, productImageUrl, sipAmount, lastPaid, nextInstalmentDate } = sipInfo;
  return (
    <ItemCard
      folio={folio}
      logo={productImageUrl}
      logoSize={24}
      name={productName}
      // The details are found by the id.
      onPress={sipId ? () => onCardPress(sipId) : undefined}
      trackingData={{
        eventName: EVENT_CARD_CLICKED,
        extraInfo: { sipId, productName, sipAmount, lastPaid, nextInstalmentDate },
      }}
    >
      <View style={styles.facts}>
        <View>
          <TextView type={TextType.Action}>{wholeRupees(sipAmount)}</TextView>
          <TextView color={Color.Text3} type={TextType.Tag}>
            Per month
          </TextView>
        </View>
        <View style={styles.dates}>
          {nextInstalmentDate ? (
            <TextView type={TextType.Action3}>{`Next Due: ${getFormattedDate(nextInstalmentDate)}`}</TextView>
          ) : null}
          {lastPaid ? (
            <TextView color={Color.Text2} type={TextType.Tag}>
              {`Last Paid: ${getFormattedDate(lastPaid)}`}
            </TextView>
          ) : null}
        </View>
      </View>
    </ItemCard>
  );
}
