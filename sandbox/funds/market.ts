import type { Clock } from '../clock';
import { type Day, dayOf, tradingDay, tradingIndex } from '../days';
import { perWorld } from '../world';
import type { SubCategory } from './kinds';
import { type Fund, fundTable } from './table';
import { averageOf, type DailyValues, NO_RETURNS, type Returns, returnsOf, through, valuesOf } from './values';

/** What became of a fund that was merged into another: each of its units counts as so many of the other one's. */
export interface Merger {
  readonly from: Fund;
  readonly into: Fund;
  readonly day: Day;
  readonly rate: number;
}

/** All funds with what they are worth today. Values are worked out for a fund when it is first asked for. */
export class Market {
  readonly funds: readonly Fund[];
  private readonly byId: ReadonlyMap<number, Fund>;
  readonly mergers: Merger[] = [];
  private readonly given = new Map<Fund, Map<Day, number>>();
  private forget: (() => void)[] = [];

  constructor(private readonly clock: Clock) {
    this.funds = fundTable(this.today());
    this.byId = new Map(this.funds.map((fund) => [fund.id, fund]));
  }

  today(): Day {
    return dayOf(this.clock.now());
  }

  /** The day whose values are the newest: at a weekend the Friday before it. */
  valuedOn(): Day {
    return tradingDay(tradingIndex(this.today()));
  }

  fund(id: number): Fund | undefined {
    return this.byId.get(id);
  }

  byIsin(isin: string): Fund | undefined {
    return this.funds.find((fund) => fund.isin === isin);
  }

  /** Remembers one answer for each key until the day or a value changes. */
  private untilTomorrow<K, T>(compute: (key: K, today: Day) => T): (key: K) => T {
    const known = new Map<K, T>();
    let knownOn = Number.NaN;
    this.forget.push(() => known.clear());
    return (key) => {
      if (knownOn !== this.today()) known.clear();
      knownOn = this.today();
      if (!known.has(key)) known.set(key, compute(key, knownOn));
      return known.get(key) as T;
    };
  }

  /** From now on the fund was worth this on that day; the days around it follow. */
  setValue(fund: Fund, day: Day, value: number): void {
    this.given.set(fund, new Map(this.given.get(fund)).set(day, value));
    for (const forget of this.forget) forget();
  }

  merge(from: Fund, into: Fund, day: Day): void {
    this.mergers.push({ from, into, day, rate: this.valueOn(from, day) / this.valueOn(into, day) });
    Object.assign(from, { onSale: false });
  }

  /** What happened to a fund that is no more. */
  mergerOf(fund: Fund): Merger | undefined {
    return this.mergers.find(({ from, day }) => from === fund && day <= this.today());
  }

  /** A new fund offer has no values before its units are allotted. */
  hasValues(fund: Fund): boolean {
    return fund.launch <= this.today();
  }

  readonly values = this.untilTomorrow((fund: Fund, today) => {
    const given = this.given.get(fund);
    return given ? through(valuesOf(fund, today), given) : valuesOf(fund, today);
  });

  readonly returns = this.untilTomorrow(
    (fund: Fund, today): Returns =>
      fund.returnsKnown && this.hasValues(fund) ? returnsOf(this.values(fund), today) : NO_RETURNS,
  );

  readonly averageValues = this.untilTomorrow(
    (subCategory: SubCategory): DailyValues => averageOf(this.peers(subCategory).map((fund) => this.values(fund))),
  );

  readonly averageReturns = this.untilTomorrow(
    (subCategory: SubCategory, today): Returns => returnsOf(this.averageValues(subCategory), today),
  );

  /** What a unit costs and brings on a day. */
  valueOn(fund: Fund, day: Day): number {
    return (this.hasValues(fund) ? this.values(fund).on(day) : null) ?? fund.firstValue;
  }

  /** Funds that anybody can compare: direct growth plans with a history. */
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
