import type { ApolloClient } from '@apollo/client';
import { expect, it } from 'vitest';
import { explainFailedOrder, isPaidSince, ordersOf } from './orderOutcome';

type Known = Record<string, 'PENDING' | 'PAID'> | undefined;

/** Answers the order history with each of these in turn; undefined stands for a server out of reach. */
function serverWith(...answers: Known[]): ApolloClient {
  const query = async () => {
    const orders = answers.shift();
    if (!orders) throw new Error('unreachable');
    const orderHistory = Object.entries(orders).map(([externalId, paymentStatus]) => ({
      paymentStatus,
      orderItems: [{ externalId }],
    }));
    return { data: { orderHistory } };
  };
  return { query } as unknown as ApolloClient;
}

const lost = new Error('The answer got lost');

it.each<[Known, Known, string, boolean]>([
  [{ a: 'PAID' }, { a: 'PAID' }, 'did not reach us', false],
  [{ a: 'PAID' }, { a: 'PAID', b: 'PENDING' }, 'not paid yet', false],
  [{ a: 'PAID' }, { a: 'PAID', b: 'PAID' }, 'We have received', true],
  [{ a: 'PAID' }, undefined, 'do not know yet', false],
  [undefined, { a: 'PAID' }, 'do not know yet', false],
])('after a lost answer, orders that went from %o to %o tell what happened', async (before, after, text, isPaid) => {
  const ordering = serverWith(before, after);
  expect(await explainFailedOrder(ordering, lost, ordersOf(ordering))).toContain(text);
  const paying = serverWith(before, after);
  expect(await isPaidSince(paying, ordersOf(paying))).toBe(isPaid);
});
