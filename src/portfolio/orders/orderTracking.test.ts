import { expect, test } from 'vitest';
import {
  canShowCancelActions,
  getBreakdown,
  getHighlights,
  getShownAmount,
  isEstimate,
  type TrackedOrder,
} from './orderTracking';

const HOUR = 3_600_000;
const order = (fields: object) =>
  ({ orderItemType: 'LUMPSUM_MF_ORDER_ITEM', orderAmount: 5000, ...fields }) as TrackedOrder;

test.each([
  [72, 'UPCOMING_ORDER', true, true],
  [71.9, 'UPCOMING_ORDER', true, false],
  [240, 'KYC_PENDING', true, true],
  [240, 'PAYMENT_ISSUE', true, false],
  [240, 'UPCOMING_ORDER', false, false],
  [-1, 'UPCOMING_ORDER', true, false],
])('%d hours before the debit, %s, scheduled %s: can be cancelled %s', (hours, status, scheduledOrder, expected) => {
  // One second more, since the test itself takes time.
  const processingDate = new Date(Date.now() + hours * HOUR + 1000).toISOString();
  const scheduled = order({ processingDate, scheduledOrder, simplifiedOrderItemStatus: status });
  expect(canShowCancelActions(scheduled)).toBe(expected);
  expect(canShowCancelActions({ ...scheduled, processingDate: null })).toBe(false);
});

test('the charges of a purchase start with the order amount, those of a redemption do not', () => {
  expect(getBreakdown(order({ stampDuty: 0.5, exitLoad: null }))).toEqual([
    { key: 'Order amount', value: '₹ 5,000' },
    { key: 'Stamp duty', value: '₹ 0.50' },
  ]);
  const sale = order({ orderItemType: 'REDEEM_MF_ORDER_ITEM', exitLoad: 100 });
  expect(getBreakdown(sale)).toEqual([{ key: 'Exit load', value: '₹ 100' }]);
  expect(getBreakdown(order({ stampDuty: 0 }))).toEqual([]);
  expect([isEstimate(sale), isEstimate({ ...sale, actualAmountAllotted: 9900 }), isEstimate(order({}))]).toEqual([
    true,
    false,
    false,
  ]);
  expect([sale, { ...sale, actualAmountAllotted: 9900 }].map(getShownAmount)).toEqual([5000, 9900]);
});

test('shows only known facts, and for a SIP its date instead of the order time', () => {
  const known = { orderId: 'A1', date: '4 Jun 2026, 10:42', unitsAllocated: 12.5, bankName: '' };
  const keys = (fields: object) => getHighlights(order({ ...known, ...fields })).map(({ key }) => key);
  expect(keys({})).toEqual(['Order ID', 'Order date and time', 'Units allocated']);
  expect(keys({ sipDate: '4 Jun 2026', orderItemType: 'REDEEM_MF_ORDER_ITEM' })).toEqual([
    'Order ID',
    'Units redeemed',
    'SIP date',
  ]);
});
