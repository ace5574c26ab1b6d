import type { Clock } from '../clock';
import { type Day, dayOf, tradingDay, tradingIndex } from '../days';
import { perWorld } from '../world';
import type { SubCategory } from './kinds';
import { type Fund, fundTable } from './table';
import { averageOf, type DailyValues, NO_RETURNS, passingThrough, type Returns, returnsOf, valuesOf } from './values';

/** A fund that was merged into another. Each of its units became `rate` units of the other fund. */
export interface Merger {
  readonly from: Fund;
  readonly into: Fund;
  readonly day: Day;
  readonly rate: number;
}

/** All funds and their daily values, which are calculated when they are first needed. */
export class Market {
  readonly funds: readonly Fund[];
  private readonly byId: ReadonlyMap<number, Fund>;
  readonly mergers: Merger[] = [];
  private readonly fixedValues = new Map<Fund, Map<Day, number>>();
  private clearCaches: (() => void)[] = [];

  constructor(private readonly clock: Clock) {
    this.funds = fundTable(this.today());
    this.byId = new Map(this.funds.map((fund) => [fund.id, fund]));
  }

  today(): Day {
    return dayOf(this.clock.now());
  }

  /** The day of the newest values: today, or Friday at a weekend. */
  valuedOn(): Day {
    return tradingDay(tradingIndex(this.today()));
  }

  fund(id: number): Fund | undefined {
    return this.byId.get(id);
  }

  byIsin(isin: string): Fund | undefined {
    return this.funds.find((fund) => fund.isin === isin);
  }

  /** Caches a result for each key until the next day, or until a value is set. */
  private cachedForToday<K, T>(compute: (key: K, today: Day) => T): (key: K) => T {
    const cache = new Map<K, T>();
    let cachedOn = Number.NaN;
    this.clearCaches.push(() => cache.clear());
    return (key) => {
      if (cachedOn !== this.today()) cache.clear();
      cachedOn = this.today();
      if (!cache.has(key)) cache.set(key, compute(key, cachedOn));
      return cache.get(key) as T;
    };
  }

  /** Sets the fund's value on a day. The other values are adjusted. */
  setValue(fund: Fund, day: Day, value: number): void {
    this.fixedValues.set(fund, new Map(this.fixedValues.get(fund)).set(day, value));
    for (const forget of this.clearCaches) forget();
  }

  merge(from: Fund, into: Fund, day: Day): void {
    this.mergers.push({ from, into, day, rate: this.valueOn(from, day) / this.valueOn(into, day) });
    Object.assign(from, { onSale: false });
  }

  /** The merger that ended this fund, if any. */
  mergerOf(fund: Fund): Merger | undefined {
    return this.mergers.find(({ from, day }) => from === fund && day <= this.today());
  }

  /** Whether the fund has values. A new fund offer has none before its units are allotted. */
  hasValues(fund: Fund): boolean {
    return fund.launch <= this.today();
  }

  readonly values = this.cachedForToday((fund: Fund, today) => {
    const given = this.fixedValues.get(fund);
    return given ? passingThrough(valuesOf(fund, today), given) : valuesOf(fund, today);
  });

  /** With the dividends, as if they had stayed in the fund, unless its values were set. */
  readonly returns = this.cachedForToday((fund: Fund, today): Returns => {
    if (!fund.returnsKnown || !this.hasValues(fund)) return NO_RETURNS;
    const addsDividends = fund.payout && !this.fixedValues.has(fund);
    return returnsOf(addsDividends ? valuesOf({ ...fund, payout: 0 }, today) : this.values(fund), today);
  });

  readonly averageValues = this.cachedForToday(
    (subCategory: SubCategory): DailyValues => averageOf(this.peers(subCategory).map((fund) => this.values(fund))),
  );

  readonly averageReturns = this.cachedForToday(
    (subCategory: SubCategory, today): Returns => returnsOf(this.averageValues(subCategory), today),
  );

  /** The price of a unit on a day, for buying and selling. */
  valueOn(fund: Fund, day: Day): number {
    return (this.hasValues(fund) ? this.values(fund).on(day) : null) ?? fund.firstValue;
  }

  /** The funds that are used for comparisons: direct growth plans with past values. */
  peers(subCategory: SubCategory): Fund[] {
    return this.funds.filter(
      (fund) =>
        fund.subCategory === subCategory &&
        fund.mode === 'DIRECT' &&
        fund.plan === 'GROWTH' &&
        !fund.offer &&
        this.hasValues(fund),
    );
  }
}

export const marketOf = perWorld((world) => new Market(world.clock));
