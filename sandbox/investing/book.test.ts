import { beforeEach, describe, expect, it } from 'vitest';
import { Clock } from '../clock';
import { dayOf, isoDay, midnight, tradingDay, tradingIndex } from '../days';
import { dividendsOf } from '../funds/dividends';
import { Market } from '../funds/market';
import { Book, type NewItem, nextUnpaid } from './book';
import { unitsFor, unitsIn } from './ledger';

const FUND = 433;

/** Monday 2 March 2026, 11 in the morning. */
const MONDAY = new Date(2026, 2, 2, 11);

class SetClock extends Clock {
  time = MONDAY;
  override now(): Date {
    return this.time;
  }
  goTo(month: number, day: number): void {
    this.time = new Date(2026, month - 1, day, 11);
  }
}

let clock: SetClock;
let market: Market;
let owner: { id: string; kycSince: number | null; mandate: boolean };
let book: Book;

beforeEach(() => {
  clock = new SetClock();
  market = new Market(clock);
  owner = { id: '1', kycSince: 0, mandate: true };
  const payingMandate = () => (owner.mandate ? 'mandate' : undefined);
  book = new Book(market, { id: '1', kycApprovedSince: () => owner.kycSince, payingMandate });
});

const valueOn = (month: number, day: number) =>
  market.valueOn(market.fund(FUND)!, dayOf(new Date(2026, month - 1, day)));
const lumpsum = { fundId: FUND, type: 'LUMPSUM_MF_ORDER_ITEM', amount: 5000 } as const;
const sip = { fundId: FUND, type: 'SIP_MF_ORDER_ITEM', amount: 1000 } as const;

describe('an order', () => {
  it('allots units two trading days after its payment, at the value of the day of payment', () => {
    book.pay(book.add(clock.now(), [lumpsum]), clock.now());
    clock.goTo(3, 3);
    book.settle();
    expect(book.ledger.lots()).toEqual([]);
    clock.goTo(3, 4);
    book.settle();
    book.settle();
    expect(unitsIn(book.ledger.lots())).toBe(unitsFor(5000, valueOn(3, 2)));
  });

  it('allots nothing while it is unpaid', () => {
    book.add(clock.now(), [lumpsum]);
    clock.goTo(4, 1);
    book.settle();
    expect(book.ledger.lots()).toEqual([]);
    expect(book.hasInvested()).toBe(false);
  });

  it('waits for the KYC, and then uses the value of that day', () => {
    owner.kycSince = null;
    book.pay(book.add(clock.now(), [lumpsum]), clock.now());
    clock.goTo(3, 10);
    book.settle();
    owner.kycSince = dayOf(clock.now());
    clock.goTo(3, 12);
    book.settle();
    expect(book.ledger.lots().map(({ day, price }) => [isoDay(day), price])).toEqual([['2026-03-10', valueOn(3, 10)]]);
  });
});

it('completes a pending sale when its fund is merged', () => {
  book.pay(book.add(clock.now(), [lumpsum]), clock.now());
  clock.goTo(3, 9);
  book.settle();
  const units = unitsIn(book.ledger.lots());
  const redemption = { fundId: FUND, type: 'REDEEM_MF_ORDER_ITEM', amount: 500, units: 10 } as const;
  book.pay(book.add(clock.now(), [redemption]), clock.now());
  clock.goTo(3, 10);
  market.merge(market.fund(FUND)!, market.fund(6)!, market.today());
  book.settle();
  const [{ rate }] = market.mergers as [(typeof market.mergers)[number]];
  expect(unitsIn(book.ledger.lots(6))).toBeCloseTo((units - 10) * rate, 2);
  clock.goTo(3, 20);
  book.settle();
  expect(book.ledger.sales).toHaveLength(1);
});

describe('a SIP', () => {
  const dueDays = () => book.orders.slice(1).map((order) => isoDay(order.debitOn!));

  it('starts once, and is debited monthly after more than 21 days', () => {
    const order = book.add(clock.now(), [sip], { sipDate: 20 });
    book.pay(order, clock.now());
    book.pay(order, clock.now());
    clock.goTo(5, 20);
    book.settle();
    book.settle();
    // 2 March + 21 days is 23 March: the 20th of March comes too early.
    expect(dueDays()).toEqual(['2026-04-20', '2026-05-20']);
    expect(book.runningSip(FUND)).toBe(1000);
  });

  it('counts only its own instalments, not those of another SIP in the same fund', () => {
    book.pay(book.add(clock.now(), [sip], { sipDate: 20 }), clock.now());
    clock.goTo(4, 25);
    book.settle();
    book.pay(book.add(clock.now(), [{ ...sip, amount: 3000 }], { sipDate: 20 }), clock.now());
    clock.goTo(5, 25);
    book.settle();
    const amounts = book.sips.map((one) => book.instalmentsOf(one).map(({ item }) => item.amount));
    expect(amounts).toEqual([
      [1000, 1000, 1000],
      [3000, 3000],
    ]);
    expect(unitsIn(book.sips.flatMap((one) => book.lotsOf(one)))).toBe(unitsIn(book.ledger.lots()));
  });

  it('is not debited before the KYC is approved', () => {
    owner.kycSince = null;
    book.pay(book.add(clock.now(), [sip], { sipDate: 5 }), clock.now());
    clock.goTo(4, 10);
    book.settle();
    owner.kycSince = dayOf(clock.now());
    clock.goTo(5, 10);
    book.settle();
    expect(dueDays()).toEqual(['2026-05-05']);
  });

  it('is not paid without a mandate, and skips the months in which it is paused', () => {
    owner.mandate = false;
    book.pay(book.add(clock.now(), [sip], { sipDate: 5 }), clock.now());
    clock.goTo(4, 6);
    book.settle();
    owner.mandate = true;
    book.sips[0]!.status = 'PAUSED';
    clock.goTo(5, 6);
    book.settle();
    book.sips[0]!.status = 'ACTIVE';
    clock.goTo(6, 6);
    book.settle();
    expect(dueDays()).toEqual(['2026-04-05', '2026-06-05']);
    expect(book.orders.map(({ refused }) => refused)).toEqual([null, 'payment', null]);
  });
});

it('never sells a unit twice, during and after a redemption', () => {
  book.pay(book.add(clock.now(), [lumpsum]), clock.now());
  clock.goTo(3, 4);
  book.settle();
  const fund = market.fund(FUND)!;
  const folio = book.folioFor(FUND);
  const bought = book.sellableUnits(fund, folio);
  const redemption = { fundId: FUND, type: 'REDEEM_MF_ORDER_ITEM', amount: 0, units: 10 } as const;
  book.add(clock.now(), [redemption], { paidAt: clock.now() });
  const left = () => [book.sellableUnits(fund, folio), unitsIn(book.ledger.lots(FUND))];
  expect(left()).toEqual([bought - 10, bought]);
  clock.goTo(3, 6);
  book.settle();
  expect(left()).toEqual([bought - 10, bought - 10]);
});

it('does not debit an instalment that was paid early, but debits the next one', () => {
  book.pay(book.add(clock.now(), [sip], { sipDate: 5 }), clock.now());
  clock.goTo(4, 2);
  book.payInstalment(book.sips[0]!, clock.now());
  expect(isoDay(nextUnpaid(book.sips[0]!))).toBe('2026-05-05');
  clock.goTo(5, 6);
  book.settle();
  expect(book.orders.slice(1).map(({ debitOn, paidAt }) => [isoDay(debitOn!), isoDay(dayOf(paidAt!))])).toEqual([
    ['2026-04-05', '2026-04-02'],
    ['2026-05-05', '2026-05-05'],
  ]);
});

it('debits the instalments of several SIPs by date', () => {
  for (const sipDate of [20, 5]) book.pay(book.add(clock.now(), [sip], { sipDate }), clock.now());
  clock.goTo(5, 21);
  book.settle();
  expect(book.orders.slice(2).map(({ debitOn }) => isoDay(debitOn!))).toEqual([
    '2026-04-05',
    '2026-04-20',
    '2026-05-05',
    '2026-05-20',
  ]);
});

it('continues a paused SIP after its switch to the direct plan, and cancels others after three months of pause', () => {
  const regular = { ...sip, fundId: 1101 };
  for (const item of [sip, regular]) book.pay(book.add(clock.now(), [item], { sipDate: 5 }), clock.now());
  for (const paused of book.sips) Object.assign(paused, { status: 'PAUSED', stoppedAt: clock.now() });
  book.sips[1]!.switchStatus = 'PROCESSING';
  clock.goTo(6, 1);
  book.settle();
  const states = () => book.sips.map(({ status }) => status);
  expect(states()).toEqual(['PAUSED', 'PAUSED', 'ACTIVE']);
  clock.goTo(6, 2);
  book.settle();
  expect(states()[0]).toBe('CANCELLED');
});

it('debits a scheduled order on its day, or refuses it', () => {
  const debitOn = dayOf(new Date(2026, 2, 9));
  const first = book.add(clock.now(), [lumpsum], { debitOn });
  clock.goTo(3, 8);
  book.settle();
  expect(first.paidAt).toBeNull();
  clock.goTo(3, 9);
  book.settle();
  expect(first.paidAt?.getTime()).toBe(midnight(debitOn).getTime() + 10 * 3_600_000);
  owner.mandate = false;
  const second = book.add(clock.now(), [lumpsum], { debitOn });
  book.settle();
  expect([second.paidAt, second.refused]).toEqual([null, 'payment']);
});

it('cancels one fund of a scheduled order, and debits the others before the first day of their SIPs', () => {
  const debitOn = dayOf(new Date(2026, 2, 18));
  const sips = [433, 648].map((fundId) => ({ fundId, type: 'SIP_MF_ORDER_ITEM' as const, amount: 3000 }));
  const order = book.add(clock.now(), sips, { debitOn, sipDate: 20 });
  book.cancel(order, order.items[0]!);
  clock.goTo(3, 25);
  book.settle();
  expect(book.orders.map(({ items, refused, paidAt }) => [items[0]!.fundId, refused, paidAt && dayOf(paidAt)])).toEqual(
    [
      [648, null, debitOn],
      [433, 'cancelled', null],
    ],
  );
  expect(book.sips.map(({ fundId, begun, next }) => [fundId, isoDay(begun), isoDay(next)])).toEqual([
    [648, '2026-03-20', '2026-04-20'],
  ]);
  expect(book.ledger.lots(648).map(({ day }) => isoDay(day))).toEqual(['2026-03-20']);
});

it('buys units with dividends if the plan reinvests them', () => {
  const fund = market.fund(1112)!;
  const paidOn = (from: Date, until: Date) =>
    dividendsOf(market, fund).filter(({ day }) => day > dayOf(from) && day <= dayOf(until));
  book.pay(book.add(clock.now(), [{ ...lumpsum, fundId: fund.id, amount: 100_000 }]), clock.now());
  for (const month of [3, 5, 7, 9, 11]) {
    clock.goTo(month, 20);
    book.settle();
  }
  const [bought, ...reinvested] = book.ledger.lots(fund.id);
  const dividends = paidOn(MONDAY, clock.now());
  expect(dividends.length).toBeGreaterThanOrEqual(2);
  expect(reinvested.map(({ day }) => day)).toEqual(dividends.map(({ day }) => day));
  // The first dividend is paid only for the bought units: 1.75% of their value buys 1.75% of their number.
  expect(reinvested[0]!.units / bought!.units).toBeCloseTo(0.0175, 3);
});

it('reinvests each dividend once, whenever the app is opened, and whatever is sold', () => {
  const fund = market.fund(1112)!;
  clock.goTo(12, 31);
  const { day } = dividendsOf(market, fund).at(-1)!;
  const unitsAfter = (sold: number, ...openedOn: number[]) => {
    const investor = new Book(market, { id: '1', kycApprovedSince: () => 0, payingMandate: () => undefined });
    const order = (on: number, item: Partial<NewItem>) =>
      investor.add(midnight(on), [{ ...lumpsum, fundId: fund.id, ...item }], { paidAt: midnight(on) });
    order(day - 60, { amount: 60_000 });
    // These units are allotted after the dividend.
    order(tradingDay(tradingIndex(day) - 1), { amount: 50_000 });
    order(day + 8, { type: 'REDEEM_MF_ORDER_ITEM', units: sold });
    for (const on of openedOn) {
      clock.time = midnight(on);
      investor.settle();
    }
    return unitsIn(investor.ledger.lots());
  };
  const held = unitsAfter(0, day + 30);
  for (const sold of [100, held - 1, held]) {
    expect(unitsAfter(sold, day + 30)).toBeCloseTo(held - sold, 3);
    expect(unitsAfter(sold, day, day + 1, day + 7, day + 20, day + 30)).toBeCloseTo(held - sold, 3);
  }
});
