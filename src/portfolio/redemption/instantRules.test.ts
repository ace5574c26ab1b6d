import { expect, test } from 'vitest';
import { flatExitLoad, instantProblem, paidOutAtOnce } from './instantRules';

const LOCKED = 'Amount unavailable / partially available for redemption due to active lock in period';

test.each([
  // 90 % of what can be redeemed …
  [36_000, 40_000, ''],
  [36_001, 40_000, 'Please enter an amount less than or equal to ₹36000.00'],
  // … and never more than 50,000.
  [50_000, 80_000, ''],
  [50_001, 80_000, 'Please enter an amount less than or equal to ₹50000.00'],
  [0, 40_000, 'Enter amount more than equal to 1'],
  [45_000, 40_000, LOCKED],
  [95_000, 40_000, 'Amount to redeem cannot be more than the current value'],
])('%i of %i redeemable rupees', (amount, redeemableAmount, problem) => {
  expect(instantProblem(amount, { redeemableAmount, currentAmount: 90_000 }, 1)).toBe(problem);
});

test.each([
  [45_000, {}, ''],
  [50_001, {}, 'Please enter an amount less than or equal to ₹50000.00'],
  [45_000, { redeemableAmount: 40_000 }, LOCKED],
])('%i of a holding of which only %o is known', (amount, known, problem) => {
  expect(instantProblem(amount, { redeemableAmount: null, currentAmount: null, ...known }, 1)).toBe(problem);
});

test.each([
  [20_000, 30_000, ''],
  [20_001, 30_000, 'Please enter an amount less than or equal to ₹20000.00'],
  [1, 50_000, 'You have reached the insta redemption limit of this fund for today'],
])('%i after %i on the same day', (amount, paidOut, problem) => {
  expect(instantProblem(amount, { redeemableAmount: 90_000, currentAmount: 90_000 }, 1, paidOut)).toBe(problem);
});

test('instant redemptions count towards the limit of their fund and day, unless they failed', () => {
  const sale = (changes: object) => ({
    productId: 68,
    amount: 1000,
    orderItemType: 'INSTANTREDEEM_MF_ORDER_ITEM',
    simplifiedOrderItemStatus: 'ORDER_COMPLETE',
    created_at: '2026-12-23T09:00:00Z',
    ...changes,
  });
  const items = [
    sale({}),
    sale({ simplifiedOrderItemStatus: 'PROCESSING' }),
    sale({ productId: 546 }),
    sale({ orderItemType: 'REDEEM_MF_ORDER_ITEM' }),
    sale({ simplifiedOrderItemStatus: 'ORDER_UNSUCCESSFUL' }),
    sale({ created_at: '2026-12-21T09:00:00Z' }),
  ];
  expect(paidOutAtOnce(items as never, '68', new Date('2026-12-23T10:00:00Z'))).toBe(2000);
});

test('an exit load applies until the holding period ends', () => {
  const now = Date.UTC(2026, 11, 23, 9);
  const load = (txnDate: string, exitLoad: number, daysForFreeExit: number) =>
    flatExitLoad({ txnDate, product: { referProduct: { exitLoad, daysForFreeExit } } } as never, 10_000, now);
  expect(load('06/06/2026', 1, 365)).toEqual({
    amount: 100,
    reason: 'An exit load of 1% is applicable as you are redeeming before one year.',
  });
  expect(load('06/12/2026', 0.5, 30).reason).toContain('0.5% is applicable as you are redeeming before 1 month.');
  expect(load('18/11/2025', 1, 365).amount).toBe(0);
});
