import type {
  GetAllVirtualOrdersQuery,
  PlaceVirtualfFolioOrderMutationVariables,
} from '@/api/documents/virtual.generated';
import { VirtualOrderType } from '@/names/schemaEnums';

type Order = NonNullable<GetAllVirtualOrdersQuery['allVirtualOrders']>[number];
export type FoundOrder = Pick<Order, 'orderId' | 'amount' | 'productId' | 'orderType'>;
type Input = NonNullable<PlaceVirtualfFolioOrderMutationVariables['input']>;

export interface SentOrder extends Pick<Input, 'productId' | 'orderType' | 'redeemAll'> {
  /** In rupees. */
  worth: number;
  /** The ids of the orders that stood before it. */
  before: readonly string[];
}

/** A sale is carried out at the value of the moment, and one of everything leaves out what is locked in. */
const TOLERANCE = 0.1;

/** After an answer got lost: the new order of the same kind, in the same fund, of the same size. */
export function findPracticeOrder(sent: SentOrder, orders: readonly FoundOrder[]): FoundOrder | undefined {
  const { productId, orderType, redeemAll, worth, before } = sent;
  const leeway = orderType === VirtualOrderType.REDEMPTION_ORDER ? worth * TOLERANCE + 0.01 : 0;
  return orders.find(
    (order) =>
      !before.includes(order.orderId) &&
      order.productId === productId &&
      order.orderType === orderType &&
      (redeemAll || Math.abs((order.amount ?? 0) - worth) <= leeway),
  );
}
