import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { Context, Resolver } from '../domain';
import { marketOf } from '../funds/market';
import type { Fund } from '../funds/table';
import { round } from '../funds/values';
import { Arranger } from '../investing/arranging';
import { bookOf } from '../investing/books';
import { payoutOf, unitsIn } from '../investing/ledger';
import type { orderHistory } from '../investing/orderHistory';
import type { redemptionDetails } from '../investing/redeeming';
import { transactionsOf } from '../investing/transactions';
import { World } from '../world';
import { domain as orders } from './orders';
import { domain } from './redemption';

interface Answer extends ReturnType<typeof redemptionDetails> {
  redemptionToken: string;
  orderStatus: string;
}

let world: World;

beforeEach(() => {
  world = new World();
});

afterEach(() => {
  vi.useRealTimers();
});

function ask(name: string, args: object, key: string): Answer {
  const context: Context = { world, sid: 'sid', person: world.person(key), origin: '' };
  const { Query = {}, Mutation = {} } = domain.resolvers ?? {};
  return ((Query[name] ?? Mutation[name]) as Resolver)(null as never, args as never, context) as Answer;
}

const lotsOf = (key: string, fundId: number) => bookOf(world.person(key), world).ledger.lots(fundId);

function confirmed(productId: number, folio: string, key: string, redemptionType?: string): string {
  const otpRequestInput = { productId: String(productId), folioNumber: folio, redemptionType };
  ask('sendRedemptionOtp', { otpRequestInput }, key);
  const otp = world.sent.at(-1)?.code;
  return ask('verifyRedemptionOtp', { otpRequestInput: { ...otpRequestInput, requestType: 'VERIFY_OTP', otp } }, key)
    .redemptionToken;
}

it('reserves units when they are ordered, and sells them at the value of that day', () => {
  const folio = lotsOf('arjun', 648)[0]!.folio;
  const details = () => ask('getRedemptionDetails', { productId: '648', folioNumber: folio }, 'arjun');
  const { redeemableUnits, currentUnits } = details().transactionalDetails;
  expect(ask('updateCartAndRedeem', { productId: 648, folio, units: '100' }, 'arjun').orderStatus).toBe(
    'REDEEM_CREATED',
  );
  expect(details().transactionalDetails).toMatchObject({ currentUnits, ongoingOrderUnits: 100 });
  expect(details().transactionalDetails.redeemableUnits).toBeCloseTo(redeemableUnits - 100, 3);
  const tooMany = { productId: 648, folio, units: String(redeemableUnits - 99) };
  expect(() => ask('updateCartAndRedeem', tooMany, 'arjun')).toThrow('You can redeem up to');
  world.clock.advance({ days: 7 });
  expect(unitsIn(lotsOf('arjun', 648))).toBeCloseTo(currentUnits - 100, 3);
});

it('pays the requested amount, whatever the value of a unit on the day of the sale', () => {
  const folio = lotsOf('arjun', 648)[0]!.folio;
  const market = marketOf(world);
  ask('updateCartAndRedeem', { productId: 648, folio, amount: '5000' }, 'arjun');
  const { valueDay } = bookOf(world.person('arjun'), world).orders.at(-1)!.items[0]!;
  world.clock.advance({ days: 1 });
  market.setValue(market.fund(648)!, valueDay!, market.valueOn(market.fund(648)!, valueDay!) * 1.1);
  world.clock.advance({ days: 7 });
  const [sale] = bookOf(world.person('arjun'), world).ledger.sales;
  expect(sale).toMatchObject({ worth: 5000, day: valueDay });
  expect(unitsIn(sale!.parts) * sale!.price).toBeCloseTo(5000, 0);
});

it('sells a rest below one rupee as well', () => {
  const [person, market] = [world.person('arjun'), marketOf(world)];
  const arranger = new Arranger(bookOf(person, world), market, world.clock.now());
  market.setValue(market.fund(648)!, market.valuedOn(), 40);
  // Each folio is worth ₹ 20,000.48.
  for (const [folio, wish] of Object.entries({ 1: { amount: '20000' }, 2: { units: '500' }, 3: { amount: '19999' } })) {
    arranger.holding({ fund: 648, folio, units: 500.012 });
    ask('updateCartAndRedeem', { productId: 648, folio, ...wish }, 'arjun');
  }
  world.clock.advance({ days: 7 });
  const { ledger } = bookOf(person, world);
  expect([ledger.lots(648, '1'), ledger.lots(648, '2')]).toEqual([[], []]);
  expect(unitsIn(ledger.lots(648, '3'))).toBeGreaterThan(0);
  expect(ledger.sales.at(-1)?.worth).toBe(19_999);
});

it.each([
  ['a minute after midnight', [0, 1], '24 Dec 2026'],
  ['just before the cut-off', [14, 29], '24 Dec 2026'],
  ['at the cut-off', [14, 30], '25 Dec 2026'],
  ['after the cut-off of a Friday', [24 + 14, 30], '28 Dec 2026'],
] as const)('gives the day whose value applies: %s', (_, [hours, minutes], day) => {
  vi.useFakeTimers({ now: new Date(2026, 11, 24, hours, minutes) });
  world = new World();
  const { folio } = lotsOf('arjun', 648)[0]!;
  const { timelines } = ask('getRedemptionDetails', { productId: '648', folioNumber: folio }, 'arjun');
  expect(timelines.applicableNavDate).toBe(day);
});

it('tells which units cost an exit load', () => {
  const folio = lotsOf('arjun', 648)[0]!.folio;
  const { exitLoadDetails } = ask('getRedemptionDetails', { productId: '648', folioNumber: folio }, 'arjun');
  // All units were bought three months ago, and cost 1% in the first year.
  expect(exitLoadDetails.map(({ value, units }) => [value, units > 0])).toEqual([
    [1, true],
    [0, false],
  ]);
});

it('lists a finished sale with its proceeds instead of the estimate', () => {
  const { folio } = lotsOf('arjun', 648)[0]!;
  const listed = () => {
    const context: Context = { world, sid: 'sid', person: world.person('arjun'), origin: '' };
    const history = orders.resolvers?.Query?.orderHistory as Resolver;
    const [newest] = history(null as never, {} as never, context) as ReturnType<typeof orderHistory>;
    const [transaction] = transactionsOf(bookOf(context.person!, world), marketOf(world));
    return [newest!.totalAmount, newest!.orderItems[0]!.amount, transaction!.amount];
  };
  ask('updateCartAndRedeem', { productId: 648, folio, redeemAll: true }, 'arjun');
  const expected = listed();
  world.clock.advance({ days: 7 });
  const brought = payoutOf(bookOf(world.person('arjun'), world).ledger.sales.at(-1)!);
  expect(expected).not.toContain(brought);
  expect(listed()).toEqual([brought, brought, brought]);
});

it('values a purchase by its remaining units', () => {
  const [book, folio] = [bookOf(world.person('arjun'), world), 'SOLD'];
  const arranger = new Arranger(book, marketOf(world), world.clock.now());
  for (const daysAgo of [800, 30]) arranger.holding({ fund: 648, folio, units: 100, daysAgo });
  ask('updateCartAndRedeem', { productId: 648, folio, units: '120' }, 'arjun');
  world.clock.advance({ days: 7 });
  const mine = transactionsOf(bookOf(world.person('arjun'), world), marketOf(world)).filter(
    (past) => past.folio === folio,
  );
  const value = marketOf(world).valueOn(marketOf(world).fund(648) as Fund, marketOf(world).today());
  expect(mine.map(({ type, currentValue }) => [type, currentValue])).toEqual([
    ['REDEEM_MF', null],
    ['LUMPSUM_MF', round(80 * value)],
    ['LUMPSUM_MF', null],
  ]);
});

it('calculates the exit load for the day whose value applies, as the sale does', () => {
  // Thursday 24 December 2026, after the cut-off for that day's value.
  vi.useFakeTimers({ now: new Date(2026, 11, 24, 15) });
  world = new World();
  const [person, folio] = [world.person('arjun'), 'EXIT'];
  const arranger = new Arranger(bookOf(person, world), marketOf(world), world.clock.now());
  arranger.holding({ fund: 648, folio, units: 100, daysAgo: 364 });
  const { exitLoadDetails } = ask('getRedemptionDetails', { productId: '648', folioNumber: folio }, 'arjun');
  expect(exitLoadDetails.map(({ value, units }) => [value, units > 0])).toEqual([
    [1, false],
    [0, true],
  ]);
  ask('updateCartAndRedeem', { productId: 648, folio, redeemAll: true }, 'arjun');
  world.clock.advance({ days: 6 });
  expect(bookOf(person, world).ledger.sales.at(-1)?.exitLoad).toBe(0);
});

it('requires a code for the same folio', () => {
  const [first, second] = [...new Set(lotsOf('kabir', 433).map(({ folio }) => folio))] as [string, string];
  const otpToken = confirmed(433, first, 'kabir');
  const request = { productId: 433, amount: '1000', otpToken };
  expect(() => ask('updateCartAndRedeemWithOtp', { ...request, folio: second }, 'kabir')).toThrow('new OTP');
  expect(() => ask('updateCartAndRedeem', { ...request, folio: first, otpToken: null }, 'kabir')).toThrow('new OTP');
  expect(ask('updateCartAndRedeemWithOtp', { ...request, folio: first }, 'kabir').orderStatus).toBe('REDEEM_CREATED');
});

it('pays out at once from ₹ 1 up to ₹ 50,000 a day, if the fund supports it', () => {
  const folio = lotsOf('kabir', 546)[0]!.folio;
  const before = unitsIn(lotsOf('kabir', 546));
  const redeem = (amount: string) =>
    ask(
      'updateCartAndInstaRedeemWithOtp',
      { productId: 546, folio, amount, otpToken: confirmed(546, folio, 'kabir', 'INSTA_REDEEM') },
      'kabir',
    );
  expect(() => redeem('55000')).toThrow('up to ₹ 50,000 at once');
  redeem('1');
  redeem('9999');
  expect(() => redeem('45000')).toThrow('up to ₹ 40,000 at once');
  expect(unitsIn(lotsOf('kabir', 546))).toBeLessThan(before);
});
