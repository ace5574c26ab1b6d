import type { ApolloClient } from '@apollo/client';
import { GetOrderHistoryDocument } from '../documents.generated';

type Item = { productId?: number | null; amount?: number | null } | null | undefined;
type Items = Item | readonly Item[];

interface KnownOrder {
  id: string;
  content: string;
  isPaid: boolean;
}

const contentOf = (items: Items) =>
  [items]
    .flat()
    .map((item) => `${item?.productId} for ${item?.amount}`)
    .sort()
    .join();

/** What an order is for, whatever it costs. */
export const productsOf = (items: Items): string =>
  [items]
    .flat()
    .map((item) => item?.productId)
    .sort()
    .join();

/** Nothing when the server cannot be asked. */
async function knownOrders(client: ApolloClient): Promise<KnownOrder[] | undefined> {
  try {
    const { data } = await client.query({ query: GetOrderHistoryDocument, fetchPolicy: 'no-cache' });
    return (data?.orderHistory ?? []).map(({ orderItems, paymentStatus }) => ({
      id: orderItems.map(({ externalId }) => externalId).join(),
      content: contentOf(orderItems),
      isPaid: paymentStatus === 'PAID',
    }));
  } catch {
    return undefined;
  }
}

/**
 * Tells what became of an order whose answers got lost. No answer names the order, so it is known by its items and by
 * not having been there when the watch began; a SIP that is debited meanwhile, or another purchase, is neither.
 */
export function watchOrders(client: ApolloClient) {
  const atFirst = knownOrders(client);

  /** Nothing when it cannot be told. */
  async function newOrders(items: Items): Promise<KnownOrder[] | undefined> {
    const [before, now] = await Promise.all([atFirst, knownOrders(client)]);
    const content = contentOf(items);
    return before && now?.filter((order) => order.content === content && !before.some(({ id }) => id === order.id));
  }

  return {
    /** Whether the order stands and waits for its payment. Fails when it cannot be told. */
    async isPlaced(items: Items): Promise<boolean> {
      const orders = await newOrders(items);
      if (!orders) throw new Error('The orders cannot be compared');
      return orders.some(({ isPaid }) => !isPaid);
    },
    /** Whether the server has heard of the payment by another way. */
    async isPaid(items: Items): Promise<boolean> {
      const orders = (await newOrders(items)) ?? [];
      return orders.length > 0 && orders.every(({ isPaid }) => isPaid);
    },
  };
}
