import { type ApolloClient, CombinedGraphQLErrors } from '@apollo/client';
import { NO_INTERNET_ERROR_HANDLED } from '@/names/constants';
import { GetOrderHistoryDocument } from '../documents.generated';

const GENERAL = 'Something went wrong. Please try again later.';
const RECEIVED =
  'We have received your order, but it is not paid yet. No money has left your account. You will find the order under your orders.';
const NOT_RECEIVED = 'Your order did not reach us, and no money has left your account. Please try again.';
const UNKNOWN =
  'We do not know yet whether your order has reached us. No money has left your account. Please look into your orders before you try again.';

export const incompleteOrder = GENERAL;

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
    /** What to tell after an order request that failed. A server that refused says why. */
    async explainFailure(error: unknown, items: Items): Promise<string> {
      if (CombinedGraphQLErrors.is(error)) return error.errors[0]?.message || GENERAL;
      if (error instanceof Error && error.message === NO_INTERNET_ERROR_HANDLED) return NOT_RECEIVED;
      const orders = await newOrders(items);
      if (!orders) return UNKNOWN;
      return orders.some(({ isPaid }) => !isPaid) ? RECEIVED : NOT_RECEIVED;
    },
    /** Whether the server has heard of the payment by another way. */
    async isPaid(items: Items): Promise<boolean> {
      const orders = (await newOrders(items)) ?? [];
      return orders.length > 0 && orders.every(({ isPaid }) => isPaid);
    },
  };
}
