import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GetAllVirtualOrdersQuery } from '@/api/documents/virtual.generated';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { getFormattedDate } from '@/services/dates';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { ItemCard, ItemLine } from '@/ui/widgets/ItemCard';
import { Tag } from '@/ui/widgets/Tag';
import { wholeRupees } from './BalanceRow';

type Order = NonNullable<GetAllVirtualOrdersQuery['allVirtualOrders']>[number];

const TYPES = { SIP_ORDER: 'SIP', LUMPSUM_ORDER: 'Lumpsum', REDEMPTION_ORDER: 'Redemption' } as const;
const STATUSES = { ORDER_COMPLETE: 'Order Complete' } as const;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: DIMENS.mediumMargin },
  tags: { marginTop: DIMENS.mediumMargin },
});

/** A practice order in a list. It has no page of its own, since it is complete as soon as it is placed. */
export const VirtualFolioOrderItem = memo(function VirtualFolioOrderItem({ data }: { data: Order }) {
  const { orderType, orderStatus } = data;
  return (
    <ItemCard logo={data.productImagedUrl} logoSize={24} name={data.productName}>
      <ItemLine />
      <View style={styles.row}>
        <TextView type={TextType.Action}>{wholeRupees(data.amount)}</TextView>
        <TextView color={Color.Text4} type={TextType.Tag4}>
          {`Placed on ${getFormattedDate(data.orderDate, true)}`}
        </TextView>
      </View>
      <View style={[styles.row, styles.tags]}>
        <Tag label={orderType ? TYPES[orderType] : ''} type="NORMAL" />
        <Tag icon="checkmark-circle-filled" label={orderStatus ? STATUSES[orderStatus] : ''} type="SUCCESS" />
      </View>
    </ItemCard>
  );
});
