import type { ApolloClient } from '@apollo/client';
import { expect, it } from 'vitest';
import { earlierOrders, isPlaced, isScheduled, paymentOf, type SentOrder } from './orderHistory';

/**
 * Payment states of orders by id. An id starts with the fund's number, and may end with the day of a debit or with
 * "sale".
 */
type Known = Record<string, 'PENDING' | 'PAID' | 'FAILED'> | null | undefined;

/**
 * Answers each request for the order history with the next of these; undefined means that the server is unreachable,
 * null that it leaves out the list.
 */
function serverWith(...answers: Known[]): ApolloClient {
  const query = async () => {
    const orders = answers.shift();
    if (orders === undefined) throw new Error('unreachable');
    const orderHistory = Object.entries(orders ?? {}).map(([externalId, paymentStatus]) => ({
      paymentStatus,
      processingDate: /2026.*/.exec(externalId)?.[0] ?? null,
      orderItems: [
        {
          externalId,
          productId: Number.parseInt(externalId, 10),
          amount: 500,
          orderItemType: externalId.endsWith('sale') ? 'REDEEM_MF_ORDER_ITEM' : 'SIP_MF_ORDER_ITEM',
          simplifiedOrderItemStatus: paymentStatus === 'FAILED' ? 'PAYMENT_ISSUE' : 'PROCESSING',
        },
      ],
    }));
    return { data: { orderHistory: orders && orderHistory } };
  };
  return { query } as unknown as ApolloClient;
}

const items = [{ productId: 7, amount: 500, itemType: 'SIP_MF' }];

it.each<[string, Known, Known, boolean | 'unknown', 'paid' | 'refused' | 'unpaid' | 'unknown']>([
  ['nothing new', { '7a': 'PAID' }, { '7a': 'PAID' }, false, 'unpaid'],
  ['the order', { '7a': 'PAID' }, { '7a': 'PAID', '7b': 'PENDING' }, true, 'unpaid'],
  ['the order, paid', { '7a': 'PAID' }, { '7a': 'PAID', '7b': 'PAID' }, false, 'paid'],
  ['an earlier one, paid since', { '7a': 'PENDING' }, { '7a': 'PAID' }, false, 'unpaid'],
  ['another fund, paid', {}, { '8a': 'PAID' }, false, 'unpaid'],
  ['the order beside a paid one', {}, { '8a': 'PAID', '7b': 'PENDING' }, true, 'unpaid'],
  ['a paid order for the same from another device', {}, { '7a': 'PAID', '7b': 'PENDING' }, true, 'unpaid'],
  ['a paid instalment of the same amount', {}, { '7 on 2026-12-27': 'PAID' }, false, 'unpaid'],
  ['an unpaid instalment of the same amount', {}, { '7 on 2026-12-27': 'PENDING' }, false, 'unpaid'],
  ['a sale of the same amount', {}, { '7 sale': 'PAID' }, false, 'unpaid'],
  ['a refusal of the bank', {}, { '7a': 'FAILED' }, true, 'refused'],
  ['a later try that the bank has refused', {}, { '7a': 'PAID', '7b': 'FAILED' }, true, 'paid'],
  ['no response', { '7a': 'PAID' }, undefined, 'unknown', 'unknown'],
  ['a response without a list', { '7a': 'PAID' }, null, 'unknown', 'unknown'],
  ['no list before and after, as the user has no orders', null, null, false, 'unknown'],
  ['the first order of a user who had no list', null, { '7a': 'PENDING' }, true, 'unpaid'],
  ['no response before the order was sent', undefined, { '7b': 'PAID' }, 'unknown', 'unknown'],
])('after a lost response, with %s', async (_, before, after, placed, payment) => {
  const ask = <T>(look: (client: ApolloClient, order: SentOrder) => T) => {
    const client = serverWith(before, after);
    return look(client, { items, earlier: earlierOrders(client) });
  };
  expect(await ask(isPlaced).catch(() => 'unknown')).toBe(placed);
  expect(await ask(paymentOf)).toBe(payment);
});

it.each<[string, Known, boolean]>([
  ['the order', { '7 on 2026-12-25': 'PENDING' }, true],
  ['the order, already paid', { '7 on 2026-12-28': 'PAID' }, true],
  ['an instalment of the same amount on another day', { '7 on 2026-12-12': 'PENDING' }, false],
  ['a purchase that is paid at once', { '7a': 'PENDING' }, false],
  ['nothing new', {}, false],
])('after a lost response to an order for 27 December, with %s', async (_, after, is) => {
  const client = serverWith({}, after);
  expect(await isScheduled(client, { items, earlier: earlierOrders(client), firstDay: '2026-12-27' })).toBe(is);
});
