import type { ApolloClient } from '@apollo/client';
import { expect, it } from 'vitest';
import { watchOrders } from './orderOutcome';

/** Payment states of orders by their ids; an id begins with the fund's number. */
type Known = Record<string, 'PENDING' | 'PAID'> | undefined;

/** Answers the order history with each of these in turn; undefined stands for a server out of reach. */
function serverWith(...answers: Known[]): ApolloClient {
  const query = async () => {
    const orders = answers.shift();
    if (!orders) throw new Error('unreachable');
    const orderHistory = Object.entries(orders).map(([externalId, paymentStatus]) => ({
      paymentStatus,
      orderItems: [{ externalId, productId: Number.parseInt(externalId, 10), amount: 500 }],
    }));
    return { data: { orderHistory } };
  };
  return { query } as unknown as ApolloClient;
}

const items = [{ productId: 7, amount: 500 }];

it.each<[string, Known, Known, boolean | 'unknown', boolean]>([
  ['nothing new', { '7a': 'PAID' }, { '7a': 'PAID' }, false, false],
  ['the order', { '7a': 'PAID' }, { '7a': 'PAID', '7b': 'PENDING' }, true, false],
  ['the order, paid', { '7a': 'PAID' }, { '7a': 'PAID', '7b': 'PAID' }, false, true],
  ['an earlier one paid', { '7a': 'PENDING' }, { '7a': 'PAID' }, false, false],
  ['another fund, paid', {}, { '8a': 'PAID' }, false, false],
  ['the order beside a paid one', {}, { '8a': 'PAID', '7b': 'PENDING' }, true, false],
  ['its paid twin from another device', {}, { '7a': 'PAID', '7b': 'PENDING' }, true, false],
  ['no answer', { '7a': 'PAID' }, undefined, 'unknown', false],
  ['no answer at first', undefined, { '7b': 'PAID' }, 'unknown', false],
])('after a lost answer, with %s', async (_, before, after, isPlaced, isPaid) => {
  const asked = watchOrders(serverWith(before, after)).isPlaced(items);
  expect(await asked.catch(() => 'unknown')).toBe(isPlaced);
  expect(await watchOrders(serverWith(before, after)).isPaid(items)).toBe(isPaid);
});
