import type { ApolloClient } from '@apollo/client';
import { AnsweredError } from '@/api/failure';
import { queryUnfilled } from '@/api/queryUnfilled';
import type { InFlightTasks } from '@/app/inFlight/inFlight';
import { OrderStatus } from '@/names/enums';
import { readTime } from '@/services/dates';
import { getInvestmentType } from '@/services/orderStatus';
import { GetOrderHistoryDocument } from '../documents.generated';

// Finds an order in the order history. The response to an order does not contain the id that the history uses.

type Item = { productId?: number | null; amount?: number | null; itemType?: string | null } | null | undefined;
export type Items = Item | readonly Item[];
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

/** What an order is recognised by. */
export interface SentOrder {
  items: Items;
  /** Orders that are not this one: those from before, and later tries for the same. */
  earlier: EarlierOrders;
  /** The day of its first debit, if a mandate pays it. */
  firstDay?: string;
  /** Its ids, if they had to be told apart from those of an earlier try for the same. */
  own?: readonly string[];
}

/** A user without any order may get no list, which must not prevent the first purchase. */
export const earlierOrders = (client: ApolloClient): EarlierOrders =>
  readOrders(client).then(
    (orders = []) => orders.map(({ id }) => id),
    () => undefined,
  );

/** The first instalment of a SIP is debited before its date, and nothing is debited on holidays. */
const DEBITED_WITHIN_MS = 4 * 24 * 3_600_000;

/** An instalment of a SIP may order the same amount of the same fund at that time. */
const isPaidAlike = ({ firstDay }: SentOrder, processingDate: string | null | undefined): boolean =>
  firstDay === undefined
    ? !processingDate
    : Math.abs(readTime(processingDate) - readTime(firstDay)) <= DEBITED_WITHIN_MS;

/** An order has the same items, is paid the same way and did not exist before. Throws if the history can't be read. */
async function findOrders(client: ApolloClient, order: SentOrder, { mayLackList = false } = {}) {
  const [earlier, listed] = await Promise.all([order.earlier, readOrders(client)]);
  const orders = listed ?? (mayLackList && earlier?.length === 0 ? [] : undefined);
  if (!earlier || !orders) throw new AnsweredError('The orders cannot be compared');
  const content = contentOf(order.items);
  return orders
    .filter((one) => one.content === content && isPaidAlike(order, one.processingDate))
    .filter(({ id }) => !earlier.includes(id) && (order.own?.includes(id) ?? true));
}

/** Throws if the history can't be read. */
export const idsOf = async (client: ApolloClient, order: SentOrder): Promise<string[]> =>
  (await findOrders(client, order)).map(({ id }) => id);

/**
 * Whether the order exists and is still unpaid. Throws if the history can't be read. A user without any order may get no
 * list. They may then try again, since an unpaid order commits them to nothing.
 */
export const isPlaced = async (client: ApolloClient, order: SentOrder): Promise<boolean> =>
  (await findOrders(client, order, { mayLackList: true })).some(({ isPaid }) => !isPaid);

/** Whether an order exists that a mandate pays. It may already be paid. */
export const isScheduled = async (client: ApolloClient, order: SentOrder & { firstDay: string }): Promise<boolean> =>
  (await findOrders(client, order)).length > 0;

/** The same for an order that was sent before the phone ended the app. */
export const findBought = async (client: ApolloClient, { bought, earlier }: InFlightTasks['order']): Promise<boolean> =>
  bought !== undefined && isScheduled(client, { ...bought, earlier });

/**
 * What the server knows of a payment. "unpaid" means that it has heard nothing yet, "unknown" that it could not be
 * asked: in both cases the user may have paid.
 */
export type PaymentOutcome = 'paid' | 'refused' | 'unpaid' | 'unknown';

/** Of several orders, `which` says how many have to be paid. */
export async function paymentOf(
  client: ApolloClient,
  order: SentOrder,
  which: 'every' | 'some' = 'every',
): Promise<PaymentOutcome> {
  try {
    const orders = await findOrders(client, order);
    if (orders.length === 0) return 'unpaid';
    // Ignores a later try for the same that the bank has refused.
    const open = orders.filter(({ isRefused }) => !isRefused);
    if (open.length === 0) return 'refused';
    return open[which](({ isPaid }) => isPaid) ? 'paid' : 'unpaid';
  } catch {
    return 'unknown';
  }
}

/** Whether the same was bought and paid since, by this order or another one. */
export async function isBoughtSince(client: ApolloClient, { items, earlier }: SentOrder): Promise<boolean> {
  const orders = await findOrders(client, { items, earlier }).catch(() => []);
  return orders.some(({ isPaid }) => isPaid);
}
