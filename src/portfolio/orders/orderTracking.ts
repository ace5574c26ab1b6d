import type { OrderTrackingDetailsFieldsFragment } from '@/api/documents/transactions.generated';
import { ORDER_CANCELLATION_TIME_THRESHOLD } from '@/names/constants';
import { OrderStatus } from '@/names/enums';
import { OrderType } from '@/names/schemaEnums';
import { dateDiffInDays, getFormattedDate, processDate } from '@/services/dates';
import { rupees } from '@/services/rupeeFormat';
import type { OrderListItem } from './orderList';

export type TrackedOrder = OrderTrackingDetailsFieldsFragment;

/** What the list knows of an order. It is shown on the order's page until the rest is loaded. */
export const fromList = (order: OrderListItem): TrackedOrder => ({
  simplifiedOrderItemStatus: order.simplifiedOrderItemStatus,
  simplifiedOrderItemState: order.simplifiedOrderItemState,
  orderItemType: order.orderItemType,
  // The allotted amount may differ slightly from the ordered one, so a completed order waits for it.
  orderAmount: order.simplifiedOrderItemStatus === OrderStatus.ORDER_COMPLETE ? null : order.amount,
  processingDate: order.processingDate,
  scheduledOrder: order.processingDate !== null,
});

/** One labelled fact of an order. */
export interface OrderHighlight {
  key: string;
  value: string;
  canCopy?: boolean;
  /** A small image before the value. */
  logo?: string | null;
}

const PURCHASES: readonly (string | null | undefined)[] = [
  OrderType.LUMPSUM_MF_ORDER_ITEM,
  OrderType.SIP_MF_ORDER_ITEM,
  OrderType.PRIME_SIP_MF_ORDER_ITEM,
];
const REDEMPTIONS: readonly (string | null | undefined)[] = [
  OrderType.REDEEM_MF_ORDER_ITEM,
  OrderType.INSTANTREDEEM_MF_ORDER_ITEM,
];

export const isRedemption = ({ orderItemType }: Pick<TrackedOrder, 'orderItemType'>) =>
  REDEMPTIONS.includes(orderItemType);

/** The result of a redemption is only known once the fund house has sold the units. */
export const isEstimate = (order: TrackedOrder): boolean => isRedemption(order) && !order.actualAmountAllotted;

export const getShownAmount = ({ actualAmountAllotted, orderAmount }: TrackedOrder) =>
  actualAmountAllotted ?? orderAmount;

/** The known details of an order, in the order in which they are shown. */
export function getHighlights(order: TrackedOrder): OrderHighlight[] {
  const { navAllocated, unitsAllocated, processingDate, scheduledOrder } = order;
  const facts: (Omit<OrderHighlight, 'value'> & { value: string | null | undefined | false | 0 })[] = [
    { key: 'Order ID', value: order.orderId, canCopy: true },
    { key: 'Order date and time', value: !order.sipDate && order.date },
    { key: 'Folio number', value: order.folioNumber, canCopy: true },
    { key: 'NAV date', value: order.navDate },
    { key: 'NAV value', value: navAllocated && rupees(navAllocated) },
    {
      key: PURCHASES.includes(order.orderItemType) ? 'Units allocated' : 'Units redeemed',
      value: unitsAllocated && String(unitsAllocated),
    },
    { key: 'SIP date', value: order.sipDate },
    { key: 'Bank', value: order.bankName, logo: order.bankLogo },
    { key: 'Account number', value: order.bankAccountNumber },
    { key: 'Scheduled / Debit Date', value: scheduledOrder && processingDate && getFormattedDate(processingDate) },
  ];
  return facts.flatMap(({ value, ...fact }) => (value ? [{ ...fact, value }] : []));
}

/** How the amount is calculated; empty if there are no charges. */
export function getBreakdown(order: TrackedOrder): OrderHighlight[] {
  const { orderAmount, stampDuty, exitLoad } = order;
  if (!((stampDuty ?? 0) > 0 || (exitLoad ?? 0) > 0)) return [];
  const rows = [
    { key: 'Order amount', value: isRedemption(order) ? null : orderAmount },
    { key: 'Stamp duty', value: stampDuty },
    { key: 'Exit load', value: exitLoad },
  ];
  return rows.flatMap(({ key, value }) => (typeof value === 'number' ? [{ key, value: rupees(value) }] : []));
}

const CANCELLABLE: readonly (string | null | undefined)[] = [
  OrderStatus.CREATED,
  OrderStatus.UPCOMING_ORDER,
  OrderStatus.PROCESSING,
  OrderStatus.KYC_PROCESSING,
  OrderStatus.KYC_PENDING,
];

/** A scheduled order can be cancelled until three whole days before its debit. */
export function canShowCancelActions(order: TrackedOrder | null | undefined): boolean {
  if (!order?.scheduledOrder || !order.processingDate) return false;
  const days = dateDiffInDays(new Date(), processDate(order.processingDate));
  return days > ORDER_CANCELLATION_TIME_THRESHOLD && CANCELLABLE.includes(order.simplifiedOrderItemStatus);
}

/** A scheduled order that still waits for its debit, but can't be cancelled any more. */
export function isTooLateToCancel(order: TrackedOrder): boolean {
  const { scheduledOrder, processingDate, simplifiedOrderItemStatus: status } = order;
  return (
    Boolean(scheduledOrder && processingDate) && status === OrderStatus.UPCOMING_ORDER && !canShowCancelActions(order)
  );
}
