import { addMonths, type Day, day, tradingDay, tradingIndex } from '../days';
import { pseudoNormal } from './pseudoRandom';
import type { Fund } from './table';

const TRADING_DAYS_A_YEAR = 261;
/** Part of a swing that disappears each trading day. Swings last some months, so long-term returns match the growth. */
const DECAY = 0.008;
/** Daily swings of the share market and of a single fund. */
const SWING = 0.0085;
const OWN_SWING = 0.004;
const MARKET = 1;
const MARKET_START = tradingIndex(day(2008, 1, 1));

/** The share market's deviation from steady growth on each trading day, as a logarithm. */
const marketOffsets: number[] = [0];

function marketOffset(index: number): number {
  const place = Math.max(0, index - MARKET_START);
  while (marketOffsets.length <= place) {
    marketOffsets.push(
      (marketOffsets.at(-1) as number) * (1 - DECAY) + SWING * pseudoNormal(MARKET, marketOffsets.length),
    );
  }
  return marketOffsets[place] as number;
}

/** One value for each trading day since the first. */
export class DailyValues {
  constructor(
    readonly first: number,
    readonly values: readonly number[],
  ) {}

  get last(): Day {
    return tradingDay(this.first + this.values.length - 1);
  }

  /** The value on a day, or that of the last trading day before it. Null before the first value. */
  on(day: Day): number | null {
    return this.values[Math.min(tradingIndex(day) - this.first, this.values.length - 1)] ?? null;
  }

  /** The trading days since a day, with their values. */
  since(from: Day): { day: Day; value: number }[] {
    const skipped = Math.max(0, tradingIndex(from) - this.first);
    return this.values.slice(skipped).map((value, index) => ({ day: tradingDay(this.first + skipped + index), value }));
  }
}

/** The values of a fund from its launch to today: steady growth, the market's swings, and its own. */
export function valuesOf(fund: Fund, today: Day): DailyValues {
  const first = tradingIndex(fund.launch);
  const yearly = Math.log(1 + (fund.growth - fund.payout) / 100);
  const startOffset = marketOffset(first);
  const values: number[] = [];
  let own = 0;
  for (let index = first; index <= tradingIndex(today); index++) {
    if (index > first) own = own * (1 - DECAY) + OWN_SWING * pseudoNormal(fund.portfolio, index);
    const offset = fund.kind.marketSwing * (marketOffset(index) - startOffset) + fund.kind.ownSwing * own;
    const value = fund.firstValue * Math.exp((yearly * (index - first)) / TRADING_DAYS_A_YEAR + offset);
    values.push(Math.round(value * 10_000) / 10_000);
  }
  return new DailyValues(first, values);
}

/** Adjusts a curve so that it passes through the given values, with even corrections between them. */
export function passingThrough(curve: DailyValues, given: ReadonlyMap<Day, number>): DailyValues {
  const corrections = [...given]
    .map(([day, value]) => ({ at: tradingIndex(day), by: Math.log(value / (curve.on(day) ?? value)) }))
    .sort((a, b) => a.at - b.at);
  const correctionAt = (index: number): number => {
    const next = corrections.findIndex(({ at }) => at >= index);
    const [before, after] = [corrections[next - 1], corrections[next]];
    if (!after) return corrections.at(-1)?.by ?? 0;
    if (!before) return after.by;
    return before.by + ((after.by - before.by) * (index - before.at)) / (after.at - before.at);
  };
  const values = curve.values.map((value, place) => value * Math.exp(correctionAt(curve.first + place)));
  return new DailyValues(
    curve.first,
    values.map((value) => Math.round(value * 10_000) / 10_000),
  );
}

/** The value of 100 rupees that are divided equally between these funds, again on each day. */
export function averageOf(members: readonly DailyValues[]): DailyValues {
  const first = Math.min(...members.map((member) => member.first));
  const length = Math.max(...members.map((member) => member.first + member.values.length)) - first;
  const values = [100];
  for (let place = 1; place < length; place++) {
    let sum = 0;
    let count = 0;
    for (const member of members) {
      const before = member.values[first + place - 1 - member.first];
      const after = member.values[first + place - member.first];
      if (before === undefined || after === undefined) continue;
      sum += after / before;
      count += 1;
    }
    values.push((values[place - 1] as number) * (count ? sum / count : 1));
  }
  return new DailyValues(first, values);
}

/** Growth in percent over each period, per year for more than one year. Null if the fund is younger. */
export interface Returns {
  readonly day: number | null;
  readonly week: number | null;
  readonly month1: number | null;
  readonly month3: number | null;
  readonly month6: number | null;
  readonly year1: number | null;
  readonly year3: number | null;
  readonly year5: number | null;
  readonly year10: number | null;
  readonly all: number | null;
}

export const NO_RETURNS: Returns = {
  day: null,
  week: null,
  month1: null,
  month3: null,
  month6: null,
  year1: null,
  year3: null,
  year5: null,
  year10: null,
  all: null,
};

export function round(value: number, decimals = 2): number {
  const factor = 10 ** decimals;
  // Adding 0 turns -0 into 0.
  return Math.round(value * factor) / factor + 0;
}

/** Growth in percent from one value to another, per year for more than one year. */
export function growth(before: number | null, after: number | null, years = 1): number | null {
  if (before === null || after === null || before <= 0) return null;
  return round(((after / before) ** (1 / Math.max(1, years)) - 1) * 100);
}

export function returnsOf(values: DailyValues, today: Day): Returns {
  const now = values.on(today);
  const start = tradingDay(values.first);
  const over = (months: number) => growth(values.on(addMonths(today, -months)), now, months / 12);
  return {
    day: growth(values.on(tradingDay(tradingIndex(today) - 1)), now),
    week: growth(values.on(today - 7), now),
    month1: over(1),
    month3: over(3),
    month6: over(6),
    year1: over(12),
    year3: over(36),
    year5: over(60),
    year10: over(120),
    all: growth(values.on(start), now, (today - start) / 365.25),
  };
}

/** Standard deviation of the monthly growth in the last three years, in percent a year. */
export function volatility(values: DailyValues, today: Day): number | null {
  const steps: number[] = [];
  for (let month = 0; month < 36; month++) {
    const before = values.on(addMonths(today, -month - 1));
    const after = values.on(addMonths(today, -month));
    if (before === null || after === null) break;
    steps.push(after / before - 1);
  }
  if (steps.length < 12) return null;
  const mean = steps.reduce((sum, step) => sum + step, 0) / steps.length;
  const variance = steps.reduce((sum, step) => sum + (step - mean) ** 2, 0) / (steps.length - 1);
  return round(Math.sqrt(variance * 12) * 100);
}
