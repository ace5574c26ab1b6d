import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetOrderTrackingDetailsQuery } from '@/api/documents/transactions.generated';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { OrderStatus } from '@/names/enums';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { formatAMPM } from '@/services/dates';
import { getOrderType } from '@/services/orderStatus';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Amount } from '@/ui/widgets/Amount';
import { ItemCard, ItemLine } from '@/ui/widgets/ItemCard';
import { Tag } from '@/ui/widgets/Tag';
import { OrderStatusTag } from './OrderStatusTag';
import { getCardDate, nameOf, type OrderListItem } from './orderList';

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: DIMENS.mediumMargin },
  tags: { marginTop: DIMENS.mediumMargin },
  nfo: { marginTop: DIMENS.mediumMargin, alignSelf: 'flex-start' },
});

interface OngoingOrderCardProps {
  order: OrderListItem;
  /**
   * Another card would look the same. Then the card also shows the time and the folio, which is not part of the list
   * and has to be loaded.
   */
  hasLookalike: boolean;
  isKycPending: boolean;
}

/** One ordered fund. A press opens its tracking page. */
export const OngoingOrderCard = memo(function OngoingOrderCard({
  order,
  hasLookalike,
  isKycPending,
}: OngoingOrderCardProps) {
  const { push } = useNavigation();
  const { productId, productName, externalId, amount, isNfoOrder } = order;
  const { data: tracked } = useGetOrderTrackingDetailsQuery({ variables: { externalId }, skip: !hasLookalike });
  const { simplifiedOrderItemStatus: status, simplifiedOrderItemState: state } = order;
  const type = getOrderType(order.orderItemType, !order.processingDate);
  const extraInfo = {
    label: 'Order',
    fundId: productId,
    fundName: productName,
    amount,
    type,
    status: isKycPending ? OrderStatus.KYC_PENDING : status,
    category: isNfoOrder ? 'NFO' : 'NORMAL_FUND',
  };
  return (
    <ItemCard
      {...nameOf(order)}
      folio={tracked?.orderTrackingDetails?.folioNumber ?? undefined}
      kind={hasLookalike && !order.processingDate ? [`Placed at ${formatAMPM(order.createdAt)}`] : undefined}
      onPress={() => push(RouteNames.ORDER_TRACKING_ROUTE, { productId, externalId })}
      trackingData={{ extraInfo }}
    >
      <ItemLine />
      <View style={styles.row}>
        <Amount type={TextType.Headline4} value={amount} />
        <TextView color={Color.Text3} type={TextType.Tag}>
          {getCardDate(order)}
        </TextView>
      </View>
      <View style={[styles.row, styles.tags]}>
        <Tag label={type} type="PROCESSING" />
        <OrderStatusTag isKycPending={isKycPending} state={state} status={status} />
      </View>
      {isNfoOrder ? <Tag label="NFO" style={styles.nfo} type="PROCESSING" /> : null}
    </ItemCard>
  );
});
