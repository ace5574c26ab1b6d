import { describe, expect, it } from 'vitest';
import { Clock } from '../clock';
import { addMonths, day, dayOf, isoDay, tradingDay, tradingIndex } from '../days';
import { verdictsOn } from '../domains/olderFundPage';
import { dividendsOf, paidSince } from './dividends';
import { Market } from './market';
import { pageOf } from './page';
import { indexRecordOf, productOf } from './records';
import { similarTo } from './similar';
import type { Fund } from './table';
import { averageOf, DailyValues, returnsOf } from './values';

/** Wednesday. */
const TODAY = new Date(2026, 5, 17, 12);

class SetClock extends Clock {
  constructor(public time: Date) {
    super();
  }
  override now(): Date {
    return this.time;
  }
}

const market = new Market(new SetClock(TODAY));
const today = market.today();

describe('returns', () => {
  /** Daily values, from a list of days on which the value changes. */
  function series(steps: [from: number, value: number][]): DailyValues {
    const first = tradingIndex(steps[0]![0]);
    const values = Array.from({ length: tradingIndex(today) - first + 1 }, (_, index) => {
      const on = tradingDay(first + index);
      return steps.filter(([from]) => from <= on).at(-1)?.[1] ?? steps[0]![1];
    });
    return new DailyValues(first, values);
  }

  it('are total returns up to a year, and yearly returns above', () => {
    const values = series([
      [addMonths(today, -60) - 7, 100],
      [addMonths(today, -36) - 7, 133.1],
      [addMonths(today, -12) - 7, 160],
      [addMonths(today, -1) - 7, 200],
      [today, 216],
    ]);
    const returns = returnsOf(values, today);
    expect(returns.month1).toBe(8); // 216 / 200
    expect(returns.year1).toBe(35); // 216 / 160
    expect(returns.year3).toBe(17.51); // (216 / 133.1) ^ (1/3) = 1.17512
    expect(returns.year5).toBe(16.65); // 2.16 ^ (1/5) = 1.16652
    expect(returns.year10).toBeNull();
  });

  it('of a category are those of money distributed over its funds', () => {
    const start = tradingIndex(today) - 2;
    // Day 1: +10% and -10% make 0%. Day 2: the second fund has ended, the first gains 20%.
    const average = averageOf([new DailyValues(start, [10, 11, 13.2]), new DailyValues(start, [50, 45])]);
    expect(average.values.map(Math.round)).toEqual([100, 100, 120]);
  });
});

describe('the funds', () => {
  const pages = market.funds.map((fund) => pageOf(market, fund));
  const count = (test: (page: (typeof pages)[number]) => unknown) => pages.filter(test).length;

  it('cover all cases that the screens distinguish', () => {
    const similar = pages.map((page) => page.similarFunds().length);
    expect(similar).toEqual(expect.arrayContaining([0, 1, 7]));
    expect(
      market.funds.filter((fund) => fund.kind.type === 'Equity' && market.peers(fund.subCategory).includes(fund)),
    ).toHaveLength(45);
    expect(pages.flatMap((page) => page.nfoDetails?.nfoState ?? []).sort()).toEqual(['CLOSED', 'LIVE', 'UPCOMING']);
    for (const test of [
      (page) => page.purchaseMode === 'REGULAR' && page.alternateProductId,
      (page) => !page.lumpSumEnabled,
      (page) => !page.sipEnabled && !page.isNfo,
      (page) => page.monthlyPrimeSipEnabled,
      (page) => page.returns === null && !page.isNfo,
      (page) => (page.returns?.return3Y ?? 0) < 0,
      (page) => page.returns?.return1Y && page.returns.return3Y === null,
      (page) => page.minSubsequentAmount,
      (page) => page.singleCTA && !page.isNfo,
    ] satisfies ((page: (typeof pages)[number]) => unknown)[]) {
      expect(count(test), test.toString()).toBeGreaterThan(0);
    }
  });

  it('are not offered as similar ones once they are merged', () => {
    const changing = new Market(new SetClock(TODAY));
    const fund = changing.fund(648)!;
    const best = similarTo(changing, fund)[0]!;
    changing.merge(best, changing.fund(531)!, changing.today());
    expect(similarTo(changing, fund)).not.toContain(best);
  });

  it('have unique ISINs and the same figures everywhere', () => {
    expect(new Set(market.funds.map(({ isin }) => isin)).size).toBe(market.funds.length);
    for (const fund of market.funds) {
      const page = pageOf(market, fund);
      const product = productOf(market, fund);
      const record = indexRecordOf(market, fund);
      expect(fund.isin).toMatch(/^INF[0-9A-Z]{9}$/);
      expect(record.fundMetaData.returns.return3yr).toBe(page.returns?.return3Y ?? null);
      expect(product.currentNav).toBe(Number(page.nav.toFixed(2)));
      expect(page.latestNav()?.dayEndNav ?? page.nav).toBe(page.fundPerformaceData()?.all.at(-1)?.y ?? page.nav);
    }
  });

  it('are not called better than a category that they only equal', () => {
    const alone = market.fund(1048)!;
    expect(pageOf(market, alone).collapsibleInfo().insights()).toBeNull();
    expect(verdictsOn(market, alone)).toEqual([]);
  });

  it.each([1111, 1112, 1113])('have the figures of the growth plan with the same holdings (%d)', (id) => {
    const figures = (fund: Fund) => [fund.size, fund.expense, fund.rating, market.returns(fund).year5];
    const fund = market.fund(id)!;
    expect(figures(fund)).toEqual(figures(market.fund(fund.portfolio)!));
  });

  it('keep their past values and get one more each day', () => {
    const clock = new SetClock(TODAY);
    const moving = new Market(clock);
    const fund = moving.fund(433)!;
    const before = moving.values(fund).values;
    clock.time = new Date(2026, 5, 18, 12);
    expect(moving.values(fund).values.slice(0, -1)).toEqual(before);
  });

  it('close an offer after its last day', () => {
    const clock = new SetClock(TODAY);
    const moving = new Market(clock);
    const fund = moving.funds.find((known) => pageOf(moving, known).nfoDetails?.nfoState === 'LIVE')!;
    expect(fund.offer!.close - dayOf(TODAY)).toBe(5);
    clock.time = new Date(2026, 5, 23, 0, 1);
    expect(pageOf(moving, fund).nfoDetails?.nfoState).toBe('CLOSED');
    clock.time = new Date(2026, 7, 1);
    expect(pageOf(moving, fund).isNfo).toBe(false);
  });
});

it('pays a quarterly dividend four times a year', () => {
  const fund = market.fund(1111)!;
  const dividends = dividendsOf(market, fund);
  const lastYear = dividends.filter((dividend) => dividend.day > addMonths(today, -12));
  expect(lastYear).toHaveLength(4);
  // 7% a year: each quarter pays 1.75% of the day's value, in whole paise.
  expect(lastYear[0]!.amount).toBe(Math.round(market.valueOn(fund, lastYear[0]!.day) * 1.75) / 100);
  expect(paidSince(dividends, addMonths(today, -12))).toBeCloseTo(
    lastYear.reduce((sum, { amount }) => sum + amount, 0),
    3,
  );
});

it.each([
  [day(2026, 3, 31), -1, '2026-02-28'],
  [day(2024, 2, 29), -12, '2023-02-28'],
  [day(2025, 12, 15), 1, '2026-01-15'],
])('steps over months', (from, months, expected) => {
  expect(isoDay(addMonths(from, months))).toBe(expected);
});
