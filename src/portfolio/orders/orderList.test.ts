import { expect, test } from 'vitest';
import { getCardDate, getOrderHistoryData, groupOrders, type OrderListItem } from './orderList';

const DAY = 86_400_000;
const NOW = Date.parse('2026-06-15T12:00:00Z');

const order = (fields: Partial<OrderListItem> & { age?: number }): OrderListItem => ({
  productId: 648,
  productName: 'A fund',
  productImageUrl: '',
  amount: 5000,
  orderItemType: 'LUMPSUM_MF_ORDER_ITEM',
  category: 'Equity',
  subCategory: 'Index',
  purchaseMode: 'DIRECT',
  externalId: 'item-1',
  simplifiedOrderItemStatus: 'PROCESSING',
  simplifiedOrderItemState: 'PROCESSING',
  createdAt: NOW - (fields.age ?? 1) * DAY,
  processingDate: null,
  isNfoOrder: false,
  ...fields,
});

test.each([
  ['ORDER_COMPLETE', 365, 'Completed orders'],
  ['ORDER_COMPLETE', 365 + 1 / DAY, 'Old orders'],
  ['UPCOMING_ORDER', 300, 'Ongoing orders'],
  ['DELAY_FROM_AMC', 300, 'Ongoing orders'],
  ['CANCELLED', 1, 'Other orders'],
  ['ORDER_UNSUCCESSFUL', 6, 'Ongoing orders'],
  ['PAYMENT_ISSUE', 8, 'Other orders'],
  ['KYC_PENDING', 7, 'Other orders'],
])('an order that is %s after %f days is listed in the right group', (simplifiedOrderItemStatus, age, title) => {
  expect(groupOrders([order({ simplifiedOrderItemStatus, age })], NOW).map((group) => group.title)).toEqual([title]);
});

test('an order without a date comes last, among the other orders', () => {
  const items = ['', '2026-06-01T00:00:00Z', '2026-06-10T00:00:00Z'].map((created_at, index) => ({
    ...order({ externalId: String(index), simplifiedOrderItemStatus: 'CANCELLED' }),
    created_at,
  }));
  const orderHistory = [
    { totalAmount: 1, orderStatus: '', paymentStatus: '', isNfoOrder: true, processingDate: null, orderItems: items },
  ];
  const list = getOrderHistoryData({ orderHistory });
  expect(list.map(({ externalId }) => externalId)).toEqual(['2', '1', '0']);
  expect(list.every(({ isNfoOrder }) => isNfoOrder)).toBe(true);
  expect(groupOrders(list, NOW).map(({ title }) => title)).toEqual(['Other orders']);
  expect(getCardDate(list[2]!)).toBe('Placed on --');
});

const date = '2026-06-18T06:00:00Z';

test.each<[Partial<OrderListItem>, string | undefined]>([
  [{}, 'Placed on 14 Jun 2026'],
  [{ processingDate: date }, 'Schedule Date: 18 Jun 2026'],
  [{ processingDate: date, orderItemType: 'SIP_MF_ORDER_ITEM' }, 'SIP for 18 Jun 2026'],
  [
    { processingDate: date, orderItemType: 'SIP_MF_ORDER_ITEM', simplifiedOrderItemStatus: 'UPCOMING_ORDER' },
    'Schedule Date: 18 Jun 2026',
  ],
  [{ processingDate: date, orderItemType: 'REDEEM_MF_ORDER_ITEM' }, undefined],
  [{ processingDate: date, simplifiedOrderItemStatus: 'CANCELLED' }, undefined],
])('%j is dated "%s"', (fields, text) => {
  expect(getCardDate(order(fields))).toBe(text);
});
