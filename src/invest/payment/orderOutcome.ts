import type { ApolloClient } from '@apollo/client';
import { AnsweredError } from '@/api/failure';
import { queryUnfilled } from '@/api/queryUnfilled';
import type { InFlightTasks } from '@/app/inFlight/inFlight';
import { OrderStatus } from '@/names/enums';
import { readTime } from '@/services/dates';
import { getInvestmentType } from '@/services/orderStatus';
import { GetOrderHistoryDocument } from '../documents.generated';

type Item = { productId?: number | null; amount?: number | null; itemType?: string | null } | null | undefined;
export type Items = Item | readonly Item[];
/** Whether the user pays right away, or a mandate pays on a chosen day. */
type Way = 'paid at once' | { firstDay: string };

/** The first instalment of a SIP is debited before its date, and nothing is debited on holidays. */
const DEBITED_WITHIN_MS = 4 * 24 * 3_600_000;

const isPaidThisWay = (way: Way, processingDate: string | null | undefined): boolean =>
  way === 'paid at once'
    ? !processingDate
    : Math.abs(readTime(processingDate) - readTime(way.firstDay)) <= DEBITED_WITHIN_MS;

export const partsOf = (items: Items): NonNullable<Item>[] => [items].flat().flatMap((item) => item ?? []);

/** What is bought and for how much: all that identifies an order, and so the tries for the same purchase, too. */
export const contentOf = (items: Items): string =>
  partsOf(items)
    .map(({ itemType, productId, amount }) => `${itemType}: ${productId} for ${amount}`)
    .sort()
    .join();

/** What toasts about the tries for the same purchase are `about`, so that each replaces the one before. */
export const purchaseOf = (items: Items): string => `purchase of ${contentOf(items)}`;

/** The funds of an order, whatever their amounts. */
export const productsOf = (items: Items): string =>
  partsOf(items)
    .map(({ productId }) => productId)
    .sort()
    .join();

/** Undefined if the server answers without a list. */
async function readOrders(client: ApolloClient) {
  const { data } = await queryUnfilled(client, GetOrderHistoryDocument);
  const orders = data?.orderHistory?.filter(({ orderItems }) => orderItems);
  return orders?.map(({ orderItems, paymentStatus, processingDate }) => ({
    id: orderItems.map(({ externalId }) => externalId).join(),
    content: contentOf(orderItems.map((item) => ({ ...item, itemType: getInvestmentType(item.orderItemType) }))),
    processingDate,
    isPaid: paymentStatus === 'PAID',
    isRefused: orderItems.every(({ simplifiedOrderItemStatus: status }) => status === OrderStatus.PAYMENT_ISSUE),
  }));
}

/** The ids of the orders that existed before a request was sent; undefined if they could not be read. */
export type EarlierOrders = readonly string[] | Promise<readonly string[] | undefined>;

/** A user without any order may get no list, which must not prevent the first purchase. */
export const earlierOrders = (client: ApolloClient): EarlierOrders =>
  readOrders(client).then(
    (orders = []) => orders.map(({ id }) => id),
    () => undefined,
  );

/**
 * The response to an order does not contain the id that the history uses. So the order is recognised by its items, by
 * how it is paid and by not having existed before. How it is paid matters, since an instalment of a SIP may order the
 * same amount of the same fund at that time. Throws if the history can't be read.
 */
async function newOrders(
  client: ApolloClient,
  items: Items,
  earlier: EarlierOrders,
  { way = 'paid at once', mayLackList = false }: { way?: Way; mayLackList?: boolean } = {},
) {
  const [before, listed] = await Promise.all([earlier, readOrders(client)]);
  const orders = listed ?? (mayLackList && before?.length === 0 ? [] : undefined);
  if (!before || !orders) throw new AnsweredError('The orders cannot be compared');
  const content = contentOf(items);
  return orders.filter(
    ({ id, content: ordered, processingDate }) =>
      ordered === content && isPaidThisWay(way, processingDate) && !before.includes(id),
  );
}

/** The ids of the matching orders that were placed after `earlier`. Throws if the history can't be read. */
export const idsSince = async (client: ApolloClient, items: Items, earlier: readonly string[]): Promise<string[]> =>
  (await newOrders(client, items, earlier)).map(({ id }) => id);

/**
 * Whether the order exists and is still unpaid. Throws if the history can't be read. A user without any order may get no
 * list. They may then try again, since an unpaid order commits them to nothing.
 */
export const isPlaced = async (client: ApolloClient, items: Items, earlier: EarlierOrders): Promise<boolean> =>
  (await newOrders(client, items, earlier, { mayLackList: true })).some(({ isPaid }) => !isPaid);

/** Whether an order exists that a mandate pays. It may already be paid. */
export const isScheduled = async (
  client: ApolloClient,
  items: Items,
  earlier: EarlierOrders,
  firstDay: string,
): Promise<boolean> => (await newOrders(client, items, earlier, { way: { firstDay } })).length > 0;

/** The same for an order that was sent before the phone ended the app. */
export const findBought = async (client: ApolloClient, { bought, earlier }: InFlightTasks['order']): Promise<boolean> =>
  bought !== undefined && isScheduled(client, bought.items, earlier, bought.firstDay);

/**
 * What the server knows of a payment. "unpaid" means that it has heard nothing yet, "unknown" that it could not be
 * asked: in both cases the user may have paid.
 */
export type PaymentOutcome = 'paid' | 'refused' | 'unpaid' | 'unknown';

/** `orderIds` limits the check to these orders. */
export async function paymentOf(
  client: ApolloClient,
  items: Items,
  earlier: EarlierOrders,
  orderIds?: readonly string[],
): Promise<PaymentOutcome> {
  try {
    const orders = (await newOrders(client, items, earlier)).filter(({ id }) => orderIds?.includes(id) ?? true);
    if (orders.length === 0) return 'unpaid';
    // Ignores a later try for the same that the bank has refused.
    const open = orders.filter(({ isRefused }) => !isRefused);
    if (open.length === 0) return 'refused';
    return open.every(({ isPaid }) => isPaid) ? 'paid' : 'unpaid';
  } catch {
    return 'unknown';
  }
}

/** Whether the same was bought and paid since, for example on another page. */
export async function isBoughtSince(client: ApolloClient, items: Items, earlier: EarlierOrders): Promise<boolean> {
  const orders = await newOrders(client, items, earlier).catch(() => []);
  return orders.some(({ isPaid }) => isPaid);
}
