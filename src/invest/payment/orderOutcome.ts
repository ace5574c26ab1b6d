import { type ApolloClient, CombinedGraphQLErrors } from '@apollo/client';
import { NO_INTERNET_ERROR_HANDLED } from '@/names/constants';
import { GetOrderHistoryDocument } from '../documents.generated';

const GENERAL = 'Something went wrong. Please try again later.';
const RECEIVED =
  'We have received your order, but it is not paid yet. No money has left your account. You will find the order under your orders.';
const NOT_RECEIVED = 'Your order did not reach us, and no money has left your account. Please try again.';
const UNKNOWN =
  'We do not know yet whether your order has reached us. No money has left your account. Please look into your orders before you try again.';

/** Which orders the server knows, and how far each is paid. */
type Orders = Map<string, string>;

/** Nothing when the server cannot be asked. */
export async function ordersOf(client: ApolloClient): Promise<Orders | undefined> {
  try {
    const { data } = await client.query({ query: GetOrderHistoryDocument, fetchPolicy: 'no-cache' });
    const orders = data?.orderHistory ?? [];
    return new Map(
      orders.flatMap(({ orderItems, paymentStatus }) =>
        orderItems.map(({ externalId }) => [String(externalId), String(paymentStatus)] as const),
      ),
    );
  } catch {
    return undefined;
  }
}

/** Orders that came to this state since an earlier look; nothing when that cannot be told. */
async function changesSince(client: ApolloClient, before: Promise<Orders | undefined> | undefined) {
  const [known, now] = await Promise.all([before, ordersOf(client)]);
  return known && now && [...now].filter(([id, status]) => known.get(id) !== status);
}

/**
 * What to tell after an order request that failed. A server that refused says why. When the answer got lost, the
 * order may stand all the same, so the server is asked what has come since the page was opened.
 */
export async function explainFailedOrder(
  client: ApolloClient,
  error: unknown,
  before: Promise<Orders | undefined> | undefined,
): Promise<string> {
  if (CombinedGraphQLErrors.is(error)) return error.errors[0]?.message || GENERAL;
  if (error instanceof Error && error.message === NO_INTERNET_ERROR_HANDLED) return NOT_RECEIVED;
  const changes = await changesSince(client, before);
  if (!changes) return UNKNOWN;
  return changes.length > 0 ? RECEIVED : NOT_RECEIVED;
}

/** Whether a payment counted although the answer to its confirmation got lost. */
export async function isPaidSince(
  client: ApolloClient,
  before: Promise<Orders | undefined> | undefined,
): Promise<boolean> {
  const changes = await changesSince(client, before);
  return changes?.some(([, status]) => status === 'PAID') ?? false;
}

export const incompleteOrder = GENERAL;
