import type { Clock } from '../clock';
import { type Day, dayOf } from '../days';
import { perWorld } from '../world';
import type { SubCategory } from './kinds';
import { type Fund, fundTable } from './table';
import { averageOf, type DailyValues, NO_RETURNS, type Returns, returnsOf, valuesOf } from './values';

/** Remembers one answer for each key until the day changes. */
function untilTomorrow<K, T>(today: () => Day, compute: (key: K, today: Day) => T): (key: K) => T {
  const known = new Map<K, T>();
  let knownOn = Number.NaN;
  return (key) => {
    if (knownOn !== today()) known.clear();
    knownOn = today();
    if (!known.has(key)) known.set(key, compute(key, knownOn));
    return known.get(key) as T;
  };
}

/** All funds with what they are worth today. Values are worked out for a fund when it is first asked for. */
export class Market {
  readonly funds: readonly Fund[];

  constructor(private readonly clock: Clock) {
    this.funds = fundTable(this.today());
  }

  today(): Day {
    return dayOf(this.clock.now());
  }

  fund(id: number): Fund | undefined {
    return this.funds.find((fund) => fund.id === id);
  }

  byIsin(isin: string): Fund | undefined {
    return this.funds.find((fund) => fund.isin === isin);
  }

  /** A new fund offer has no values before its units are allotted. */
  hasValues(fund: Fund): boolean {
    return fund.launch <= this.today();
  }

  readonly values = untilTomorrow(() => this.today(), valuesOf);

  readonly returns = untilTomorrow(
    () => this.today(),
    (fund: Fund, today): Returns =>
      fund.returnsKnown && this.hasValues(fund) ? returnsOf(this.values(fund), today) : NO_RETURNS,
  );

  readonly averageValues = untilTomorrow(
    () => this.today(),
    (subCategory: SubCategory): DailyValues => averageOf(this.peers(subCategory).map((fund) => this.values(fund))),
  );

  readonly averageReturns = untilTomorrow(
    () => this.today(),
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
