import { describe, expect, it } from 'vitest';
import { Clock } from '../clock';
import { Market } from '../funds/market';
import { holdingsIn, totalOf, valueOverTime } from './holdings';
import { Ledger } from './ledger';
import { xirr } from './xirr';

describe('xirr', () => {
  it.each([
    // 1,000 became 1,100 in one year.
    [
      'one payment',
      [
        [0, -1000],
        [365, 1100],
      ],
      10,
    ],
    // 1,000 x 1.21 + 1,000 x 1.1 = 2,310 after two years at 10%.
    [
      'a payment each year',
      [
        [0, -1000],
        [365, -1000],
        [730, 2310],
      ],
      10,
    ],
    // 1,000 x 0.5 after one year.
    [
      'a loss',
      [
        [0, -1000],
        [365, 500],
      ],
      -50,
    ],
    [
      'less than a month',
      [
        [0, -1000],
        [29, 1100],
      ],
      null,
    ],
  ])('of %s', (_case, flows, expected) => {
    expect(xirr(flows.map(([day = 0, amount = 0]) => ({ day, amount })))).toBe(expected);
  });
});

describe('holdings', () => {
  const market = new Market(new Clock());
  const today = market.today();
  const fund = market.fund(546)!;
  const price = market.valueOn(fund, today);

  function ledgerWith(lots: [daysAgo: number, price: number, amount: number, folio: string][]): Ledger {
    const ledger = new Ledger();
    for (const [daysAgo, paid, amount, folio] of lots) {
      ledger.buy({ fundId: fund.id, folio, day: today - daysAgo, price: paid, source: 'x' }, amount);
    }
    return ledger;
  }

  it('are kept by folio and add up', () => {
    const ledger = ledgerWith([
      [400, price / 2, 1000, 'A'],
      [100, price, 3000, 'A'],
      [100, price, 500, 'B'],
    ]);
    const holdings = holdingsIn(ledger, market);
    // 1,000 doubled and 3,000 stayed: 5,000 less the duty and the cut decimals, below one unit's thousandth.
    expect(holdings.map(({ folio }) => folio)).toEqual(['A', 'B']);
    expect(holdings[0]!.value).toBeGreaterThan(5000 - 0.3 - 2 * price * 0.001);
    expect(holdings[0]!.value).toBeLessThanOrEqual(5000);
    const total = totalOf(holdings, today);
    expect(total.invested).toBe(4500);
    expect(total.value).toBeCloseTo(holdings[0]!.value + holdings[1]!.value, 2);
    expect(total.gain.amount).toBeCloseTo(total.value - 4500, 2);
  });

  it('show the past as it was, sold units included', () => {
    const ledger = ledgerWith([[400, price, 10_000, 'A']]);
    const all = ledger.lots()[0]!.units;
    ledger.sell(fund, { folio: 'A', day: today - 10, price, source: 'y' }, all / 2);
    const history = valueOverTime(holdingsIn(ledger, market), market, today - 30);
    expect(history[0]!.value / market.valueOn(fund, history[0]!.day)).toBeCloseTo(all, 2);
    expect(history.at(-1)!.value / price).toBeCloseTo(all / 2, 2);
  });
});
