import { expect, it } from 'vitest';
import { findPracticeOrder, type SentOrder } from './findPracticeOrder';

const order = { orderId: 'new', productId: 648, orderType: 'REDEMPTION_ORDER' as const, amount: 1495.5 };
const sale: SentOrder = { productId: 648, orderType: 'REDEMPTION_ORDER', worth: 1500, before: ['old'] };
const purchase: SentOrder = { ...sale, orderType: 'LUMPSUM_ORDER' };

it.each([
  ['a sale at the current value', sale, order, true],
  ['a sale of another size', sale, { ...order, amount: 5000 }, false],
  ['a sale of everything that is not locked', { ...sale, redeemAll: true }, { ...order, amount: 900 }, true],
  ['an earlier order', sale, { ...order, orderId: 'old' }, false],
  ['another fund', sale, { ...order, productId: 649 }, false],
  ['another kind of order', purchase, order, false],
  ['a purchase of nearly the same size', purchase, { ...order, orderType: 'LUMPSUM_ORDER' as const }, false],
  ['a purchase', purchase, { ...order, orderType: 'LUMPSUM_ORDER' as const, amount: 1500 }, true],
])('after a lost response, it checks %s', (_, sent, found, is) => {
  expect(findPracticeOrder(sent, [found]) === found).toBe(is);
});
