import { type ApolloClient, CombinedGraphQLErrors } from '@apollo/client';
import { NO_INTERNET_ERROR_HANDLED } from '@/names/constants';
import { GetOrderHistoryDocument } from '../documents.generated';

const GENERAL = 'Something went wrong. Please try again later.';
const RECEIVED =
  'We have received your order, but it is not paid yet. No money has left your account. You will find the order under your orders.';
const NOT_RECEIVED = 'Your order did not reach us, and no money has left your account. Please try again.';
const UNKNOWN =
  'We do not know yet whether your order has reached us. No money has left your account. Please look into your orders before you try again.';

/** Ids of all orders that the server knows, or nothing when it cannot be asked. */
export async function orderIds(client: ApolloClient): Promise<Set<string> | undefined> {
  try {
    const { data } = await client.query({ query: GetOrderHistoryDocument, fetchPolicy: 'no-cache' });
    return new Set(data?.orderHistory?.flatMap((order) => order.orderItems.map((item) => String(item.externalId))));
  } catch {
    return undefined;
  }
}

/**
 * What to tell after an order request that failed. A server that refused says why. When the answer got lost, the
 * order may stand all the same, so the server is asked what has come since the page was opened.
 */
export async function explainFailedOrder(
  client: ApolloClient,
  error: unknown,
  before: Promise<Set<string> | undefined>,
): Promise<string> {
  if (CombinedGraphQLErrors.is(error)) return error.errors[0]?.message || GENERAL;
  if (error instanceof Error && error.message === NO_INTERNET_ERROR_HANDLED) return NOT_RECEIVED;
  const [known, now] = await Promise.all([before, orderIds(client)]);
  if (!known || !now) return UNKNOWN;
  return [...now].some((id) => !known.has(id)) ? RECEIVED : NOT_RECEIVED;
}

export const incompleteOrder = GENERAL;
