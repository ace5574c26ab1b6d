import type { ApolloClient } from '@apollo/client';
import { OrderStatus } from '@/names/enums';
import { readTime } from '@/services/dates';
import { getInvestmentType } from '@/services/orderStatus';
import { GetOrderHistoryDocument } from '../documents.generated';

type Item = { productId?: number | null; amount?: number | null; itemType?: string | null } | null | undefined;
type Items = Item | readonly Item[];
/** Whether the user pays by themselves, or a mandate does, for a day that they have chosen. */
type Way = 'paid at once' | { firstDay: string };

/** The first money of a SIP is taken before its day, and no money on a holiday. */
const DEBITED_WITHIN_MS = 4 * 24 * 3_600_000;

const isPaidThisWay = (way: Way, processingDate: string | null | undefined): boolean =>
  way === 'paid at once'
    ? !processingDate
    : Math.abs(readTime(processingDate) - readTime(way.firstDay)) <= DEBITED_WITHIN_MS;

const partsOf = (items: Items) => [items].flat();

const contentOf = (items: Items) =>
  partsOf(items)
    .map((item) => `${item?.itemType}: ${item?.productId} for ${item?.amount}`)
    .sort()
    .join();

/** What an order is for, whatever it costs. */
export const productsOf = (items: Items): string =>
  partsOf(items)
    .map((item) => item?.productId)
    .sort()
    .join();

async function readOrders(client: ApolloClient) {
  const { data } = await client.query({ query: GetOrderHistoryDocument, fetchPolicy: 'no-cache' });
  return (data?.orderHistory ?? []).map(({ orderItems, paymentStatus, processingDate }) => ({
    id: orderItems.map(({ externalId }) => externalId).join(),
    content: contentOf(orderItems.map((item) => ({ ...item, itemType: getInvestmentType(item.orderItemType) }))),
    processingDate,
    isPaid: paymentStatus === 'PAID',
    isRefused: orderItems.every(({ simplifiedOrderItemStatus: status }) => status === OrderStatus.PAYMENT_ISSUE),
  }));
}

/** The ids of the orders that stood before one was sent; nothing where they can't be read. */
export type EarlierOrders = Promise<readonly string[] | undefined>;

export const earlierOrders = (client: ApolloClient): EarlierOrders =>
  readOrders(client).then(
    (orders) => orders.map(({ id }) => id),
    () => undefined,
  );

/**
 * No answer names the order that was sent, so it is known by its items, by how it is paid and by not having stood
 * before: an instalment of a SIP may take the same sum for the same fund meanwhile. Fails when it can't be told.
 */
async function newOrders(client: ApolloClient, items: Items, earlier: EarlierOrders, way: Way = 'paid at once') {
  const [before, orders] = await Promise.all([earlier, readOrders(client)]);
  if (!before) throw new Error('The orders cannot be compared');
  const content = contentOf(items);
  return orders.filter(
    ({ id, content: ordered, processingDate }) =>
      ordered === content && isPaidThisWay(way, processingDate) && !before.includes(id),
  );
}

/** By what an order is known that was sent after these. Fails when it can't be told. */
export const idsSince = async (client: ApolloClient, items: Items, earlier: readonly string[]): Promise<string[]> =>
  (await newOrders(client, items, Promise.resolve(earlier))).map(({ id }) => id);

/** Whether the order stands and waits for its payment. Fails when it can't be told. */
export const isPlaced = async (client: ApolloClient, items: Items, earlier: EarlierOrders): Promise<boolean> =>
  (await newOrders(client, items, earlier)).some(({ isPaid }) => !isPaid);

/** Whether an order stands that a mandate pays. It may have done so by now. */
export const isScheduled = async (
  client: ApolloClient,
  items: Items,
  earlier: EarlierOrders,
  firstDay: string,
): Promise<boolean> => (await newOrders(client, items, earlier, { firstDay })).length > 0;

/**
 * What the server has heard of the payment by another way: "refused" by the bank, or nothing yet. "unknown" is no "no":
 * the user may have paid. Where the order itself is known, `own` names it.
 */
export async function paymentOf(
  client: ApolloClient,
  items: Items,
  earlier: EarlierOrders,
  orderIds?: readonly string[],
): Promise<'paid' | 'refused' | 'unpaid' | 'unknown'> {
  try {
    const orders = (await newOrders(client, items, earlier)).filter(({ id }) => orderIds?.includes(id) ?? true);
    if (orders.length === 0) return 'unpaid';
    // A later try for the same, which the bank has refused, says nothing about this one.
    const open = orders.filter(({ isRefused }) => !isRefused);
    if (open.length === 0) return 'refused';
    return open.every(({ isPaid }) => isPaid) ? 'paid' : 'unpaid';
  } catch {
    return 'unknown';
  }
}

/** Whether the same was bought and paid for since, on another page perhaps. */
export async function isBoughtSince(client: ApolloClient, items: Items, earlier: EarlierOrders): Promise<boolean> {
  const orders = await newOrders(client, items, earlier).catch(() => []);
  return orders.some(({ isPaid }) => isPaid);
}
