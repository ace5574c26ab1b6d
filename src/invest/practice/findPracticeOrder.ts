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
  /** The ids of the orders that existed before it was sent. */
  before: readonly string[];
}

/**
 * The amount of a sale may differ: it is executed at the current value, and selling everything leaves out locked units.
 */
const TOLERANCE = 0.1;

/** Finds an order whose response was lost: a new one of the same kind, fund and size. */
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
