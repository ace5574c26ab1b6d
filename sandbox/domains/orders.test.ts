import { beforeEach, expect, it } from 'vitest';
import type { OrderType } from '@/names/schemaEnums';
import { dayOf } from '../days';
import type { Context, Resolver } from '../domain';
import { bookOf } from '../investing/books';
import { gatewayOf } from '../investing/gateway';
import { countOrders } from '../investing/orderHistory';
import { bankAccountsOf } from '../person/bankAccounts';
import { kycOf } from '../person/kyc';
import { mandatesOf } from '../person/mandates';
import { World } from '../world';
import { domain } from './orders';

interface Answer {
  success: boolean;
  investmentToken: string;
  checkoutParams: { order_id: string; amount: string };
}

let world: World;

beforeEach(() => {
  world = new World();
});

/** Calls a resolver as one of the ready-made people. */
function ask(name: string, args: object, key = 'meera'): Answer {
  const context: Context = { world, sid: 'sid', person: world.person(key), origin: '' };
  const { Query = {}, Mutation = {} } = domain.resolvers ?? {};
  const resolver = (Query[name] ?? Mutation[name]) as Resolver;
  return resolver(null as never, args as never, context) as Answer;
}

const history = (key?: string) =>
  ask('orderHistory', {}, key) as unknown as { paymentStatus: string; processingDate: string }[];
const accountOf = (key: string) => bankAccountsOf(world.person(key), world)[0]!.id;

/** Confirms the code that was sent, and returns the token for investing in this fund. */
function confirmed(productId: number): string {
  ask('sendInvestmentOtp', { input: { productIds: [productId], requestType: 'NEW_OTP' } });
  const otp = world.sent.at(-1)?.code;
  return ask('verifyInvestmentOtp', { input: { productIds: [productId], requestType: 'VERIFY_OTP', otp } })
    .investmentToken;
}

/** This fund takes 1,000 rupees or more, in steps of 500. */
const FUND = 1001;

const order = (amount = 1000, more: object = {}) => ({
  sourceType: 'single-fund',
  sourceValue: String(FUND),
  items: [{ productId: FUND, amount, itemType: 'LUMPSUM_MF' }],
  bankDetailsId: accountOf('meera'),
  mode: 'UPI',
  ...more,
});

it('lists an order once, first unpaid and then paid, however often the payment is confirmed', () => {
  const token = confirmed(FUND);
  const { checkoutParams } = ask('updateCartAndPlaceOrderForPackV2', order(1500, { token }));
  expect(history().map(({ paymentStatus }) => paymentStatus)).toEqual(['PENDING']);

  // 1,500 rupees are 150,000 paise.
  const paid = gatewayOf(world).pay(checkoutParams.order_id, 150_000);
  const payment = {
    orderId: paid.razorpay_order_id,
    paymentId: paid.razorpay_payment_id,
    signature: paid.razorpay_signature,
  };
  expect(ask('processPayment', { ...payment, signature: 'f'.repeat(64) }).success).toBe(false);
  expect(ask('processPayment', payment).success).toBe(true);
  expect(ask('processPayment', payment).success).toBe(true);
  expect(history().map(({ paymentStatus }) => paymentStatus)).toEqual(['PAID']);
  expect(ask('hasUserInvestedOnFund', { fundId: String(FUND) })).toBe(true);
});

it('learns of a payment from the gateway when the app ended before confirming it', () => {
  const { checkoutParams } = ask('updateCartAndPlaceOrderForPackV2', order(1000, { token: confirmed(FUND) }));
  gatewayOf(world).pay(checkoutParams.order_id, 100_000);
  expect(history().map(({ paymentStatus }) => paymentStatus)).toEqual(['PENDING']);
  world.clock.advance({ minutes: 10 });
  expect(history().map(({ paymentStatus }) => paymentStatus)).toEqual(['PAID']);
});

it('drops an order whose payment was cancelled', () => {
  const { checkoutParams } = ask('updateCartAndPlaceOrderForPackV2', order(1000, { token: confirmed(FUND) }));
  gatewayOf(world).fail(checkoutParams.order_id, 'payment_cancelled');
  expect(history()).toEqual([]);
});

it('accepts one order for each confirmed code, and only for its funds', () => {
  const token = confirmed(FUND);
  const other = { ...order(5000, { token }), items: [{ productId: 433, amount: 5000, itemType: 'LUMPSUM_MF' }] };
  expect(() => ask('updateCartAndPlaceOrderForPackV2', other)).toThrow('new OTP');
  ask('updateCartAndPlaceOrderForPackV2', order(1000, { token }));
  expect(() => ask('updateCartAndPlaceOrderForPackV2', order(1000, { token }))).toThrow('new OTP');
  expect(history()).toHaveLength(1);
});

it('rejects a code after five wrong tries, and a token after half an hour', () => {
  const input = { productIds: [FUND], requestType: 'VERIFY_OTP' };
  ask('sendInvestmentOtp', { input });
  const otp = world.sent.at(-1)?.code;
  for (let i = 0; i < 5; i++)
    expect(ask('verifyInvestmentOtp', { input: { ...input, otp: 'wrong' } }).success).toBe(false);
  expect(ask('verifyInvestmentOtp', { input: { ...input, otp } }).success).toBe(false);
  const token = confirmed(FUND);
  world.clock.advance({ minutes: 31 });
  expect(() => ask('updateCartAndPlaceOrderForPackV2', order(1000, { token }))).toThrow('new OTP');
});

it.each([
  ['below the minimum', () => order(900), 'Minimum investment amount is ₹ 1,000'],
  ['between two steps', () => order(1200), 'Amount should be in multiples of ₹ 500'],
  ['above the cap', () => order(500_500), 'Maximum investment amount is ₹ 5,00,000'],
  [
    "from somebody else's account",
    () => order(1000, { bankDetailsId: accountOf('arjun') }),
    'bank account of your own',
  ],
  [
    'of a fund that takes SIPs only',
    () => ({ ...order(), items: [{ productId: 509, amount: 5000, itemType: 'LUMPSUM_MF' }] }),
    'does not take this kind',
  ],
  [
    'of a SIP on a day that is not offered',
    () => ({ ...order(), sipDate: 7, items: [{ productId: FUND, amount: 1000, itemType: 'SIP_MF' }] }),
    'Choose a SIP date',
  ],
  [
    'of a regular plan',
    () => ({ ...order(), items: [{ productId: 1101, amount: 5000, itemType: 'LUMPSUM_MF' }] }),
    'not open for investment',
  ],
])('refuses an order %s', (_case, request, message) => {
  expect(() => ask('updateCartAndPlaceOrderForPackV2', request())).toThrow(message);
});

it('divides an amount between the funds of a pack', () => {
  const token = confirmed(FUND);
  const pack = order(700, { sourceType: 'pack', sourceValue: '51', token });
  expect(ask('updateCartAndPlaceOrderForPackV2', pack).checkoutParams.amount).toBe('700');
  const monthly = order(700, { sourceType: 'pack', sourceValue: '88', token });
  expect(() => ask('updateCartAndPlaceOrderForPackV2', monthly)).toThrow('takes monthly investments only');
});

it.each([
  ['rohan', 'KYC_PENDING'],
  ['farah', 'KYC_PROCESSING'],
  ['arjun', 'ORDER_COMPLETE'],
])('shows the status of the first order of %s', (key, status) => {
  const first = history(key).at(-1) as unknown as { orderStatus: string };
  expect(first.orderStatus).toBe(status);
});

it('schedules an order only with a mandate for its amount, and debits a SIP two days before its date', () => {
  const schedule = (amount: number, itemType = 'LUMPSUM_MF') => {
    const input = { productIds: [433], requestType: 'VERIFY_OTP' };
    ask('sendInvestmentOtp', { input: { ...input, requestType: 'NEW_OTP' } }, 'asha');
    const otp = world.sent.at(-1)?.code;
    const { investmentToken: token } = ask('verifyInvestmentOtp', { input: { ...input, otp } }, 'asha');
    const items = [{ productId: 433, amount, itemType }];
    const orderScheduleInfo = {
      firstInstallmentDate: '2999-01-05',
      mandateId: mandatesOf(world.person('asha'), world)[0]?.externalId,
    };
    return ask('updateCartAndScheduleOrder', { items, sipDate: 5, orderScheduleInfo, token }, 'asha').success;
  };
  expect(schedule(25_000)).toBe(true);
  expect(() => schedule(25_100)).toThrow('approved mandate');
  const scheduled = { orderStatus: 'UPCOMING_ORDER', totalAmount: 25_000 };
  expect(history('asha')).toContainEqual(expect.objectContaining(scheduled));
  expect(schedule(5000, 'SIP_MF')).toBe(true);
  const days = history('asha').map(({ processingDate }) => processingDate);
  expect(
    days
      .filter((day) => day?.startsWith('2999'))
      .map((day) => new Date(day).getDate())
      .sort(),
  ).toEqual([3, 5]);
});

it('debits scheduled orders, and each instalment of a SIP, from the account that the user chose', () => {
  const kabir = world.person('kabir');
  const [first, second] = bankAccountsOf(kabir, world);
  const mandate = { amount: 60_000, useCase: 'DIRECT', status: 'APPROVED', cancelledAt: null } as const;
  const chosen = { ...mandate, externalId: 'second', account: second! };
  mandatesOf(kabir, world).splice(0, 9, { ...mandate, externalId: 'first', account: first! }, chosen);
  const book = bookOf(kabir, world);
  const place = (type: OrderType, sipDate: number | null = null) => {
    const items = [{ fundId: FUND, type, amount: 5000 }];
    const debitOn = dayOf(world.clock.now());
    const placed = book.add(world.clock.now(), items, { debitOn, mandateId: 'second', sipDate });
    book.settle();
    return placed;
  };
  expect(place('SIP_MF_ORDER_ITEM', 5).paidAt).not.toBeNull();
  expect(new Date(history('kabir')[0]!.processingDate).getDate()).toBe(5);
  const payersAfter = (days: number) => {
    world.clock.advance({ days });
    book.settle();
    return book.instalmentsOf(book.sips.at(-1)!).map(({ order }) => order.mandateId);
  };
  const payers = payersAfter(70);
  expect(payers.length).toBeGreaterThan(1);
  expect(new Set(payers)).toEqual(new Set(['second']));

  Object.assign(chosen, { status: 'DEACTIVATED' });
  expect(place('LUMPSUM_MF_ORDER_ITEM')).toMatchObject({ paidAt: null, refused: 'payment' });
  // A SIP goes on with another mandate.
  expect(payersAfter(31)).toEqual([...payers, 'first']);
});

it('counts an order in progress once for each of its funds, as the app shows a card for each', () => {
  const [person, now] = [world.person('meera'), world.clock.now()];
  const book = bookOf(person, world);
  const items = [648, 1001, 1002].map((fundId) => ({ fundId, type: 'LUMPSUM_MF_ORDER_ITEM' as const, amount: 5000 }));
  book.add(now, items, { paidAt: now });
  expect(countOrders(book, now, gatewayOf(world), kycOf(person, world)).ongoing).toBe(3);
});
