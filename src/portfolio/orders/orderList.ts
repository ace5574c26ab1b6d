import type { GetOrderHistoryQuery } from '@/invest/documents.generated';
import { OrderStatus } from '@/names/enums';
import { OrderType } from '@/names/schemaEnums';
import { getFormattedDate, readDate } from '@/services/dates';

type Item = GetOrderHistoryQuery['orderHistory'][number]['orderItems'][number];

/** One ordered fund, with the dates of its order. */
export interface OrderListItem extends Omit<Item, 'created_at'> {
  /** In milliseconds; undefined if the server's date can't be parsed. */
  createdAt: number | undefined;
  /** The date of the debit, or of the SIP once it was debited; null for an order that was paid at once. */
  processingDate: string | null;
  isNfoOrder: boolean;
}

export interface OrderGroup {
  title: string;
  data: OrderListItem[];
}

/** All ordered funds, newest first. Those without a date come last. */
export function getOrderHistoryData(answer: GetOrderHistoryQuery | undefined): OrderListItem[] {
  const items = (answer?.orderHistory ?? []).flatMap((order) =>
    (order?.orderItems ?? []).map(({ created_at, ...item }) => ({
      ...item,
      createdAt: readDate(created_at)?.getTime(),
      processingDate: order.processingDate ?? null,
      isNfoOrder: order.isNfoOrder ?? false,
    })),
  );
  return items.sort((one, other) => (other.createdAt ?? 0) - (one.createdAt ?? 0));
}

/** The name and the logo of the ordered fund. */
export const nameOf = ({ isNfoOrder, productName, productImageUrl }: OrderListItem) => ({
  name: isNfoOrder ? `${productName} - NFO` : productName,
  logo: productImageUrl,
});

const DAY = 86_400_000;
const OPEN: readonly string[] = [OrderStatus.PROCESSING, OrderStatus.UPCOMING_ORDER, OrderStatus.DELAY_FROM_AMC];
const TITLES = ['Ongoing orders', 'Completed orders', 'Other orders', 'Old orders'] as const;

/** The group in which the list shows an order. */
export function titleOf(
  { createdAt, simplifiedOrderItemStatus: status }: Pick<OrderListItem, 'createdAt' | 'simplifiedOrderItemStatus'>,
  now: number,
): (typeof TITLES)[number] {
  if (createdAt !== undefined && now - createdAt > 365 * DAY) return 'Old orders';
  if (status === OrderStatus.ORDER_COMPLETE) return 'Completed orders';
  if (OPEN.includes(status)) return 'Ongoing orders';
  const isFresh = createdAt !== undefined && now - createdAt < 7 * DAY;
  return isFresh && status !== OrderStatus.CANCELLED ? 'Ongoing orders' : 'Other orders';
}

/** The groups that contain orders, in the order in which they are shown. */
export function groupOrders(orders: readonly OrderListItem[], now: number): OrderGroup[] {
  const groups = TITLES.map((title) => ({ title, data: orders.filter((order) => titleOf(order, now) === title) }));
  return groups.filter(({ data }) => data.length > 0);
}

/** The date of the debit or of the SIP; undefined for a redemption that is not scheduled. */
export function getOrderDateLabel(processingDate: string, status: string, orderItemType: string): string | undefined {
  const date = getFormattedDate(processingDate);
  if (status === OrderStatus.UPCOMING_ORDER || orderItemType === OrderType.LUMPSUM_MF_ORDER_ITEM) {
    return `Schedule Date: ${date}`;
  }
  const isSip = orderItemType === OrderType.SIP_MF_ORDER_ITEM || orderItemType === OrderType.PRIME_SIP_MF_ORDER_ITEM;
  return isSip ? `SIP for ${date}` : undefined;
}

/** The text beside the amount of an order. */
export function getCardDate(order: OrderListItem): string | undefined {
  const { processingDate, createdAt, simplifiedOrderItemStatus: status, orderItemType } = order;
  if (!processingDate) return `Placed on ${getFormattedDate(createdAt)}`;
  return status === OrderStatus.CANCELLED ? undefined : getOrderDateLabel(processingDate, status, orderItemType);
}

/** The ids of the orders whose cards would look the same as another one. */
export function getLookalikes(orders: readonly OrderListItem[]): ReadonlySet<string> {
  const byAppearance = new Map<string, string[]>();
  for (const order of orders) {
    const { externalId, productId, amount, orderItemType, simplifiedOrderItemStatus } = order;
    const appearance = [productId, amount, orderItemType, simplifiedOrderItemStatus, getCardDate(order)].join();
    byAppearance.set(appearance, [...(byAppearance.get(appearance) ?? []), externalId]);
  }
  return new Set([...byAppearance.values()].filter(({ length }) => length > 1).flat());
}
