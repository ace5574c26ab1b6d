import { addMonths, type Day } from '../days';
import { STAMP_DUTY } from '../funds/figures';
import type { Fund } from '../funds/table';
import { round } from '../funds/values';

/** Units bought on one day, as far as they have not been sold. */
export interface Lot {
  readonly fundId: number;
  readonly folio: string;
  /** Day whose value was paid. */
  readonly day: Day;
  readonly price: number;
  readonly units: number;
  /** Rupees paid for these units, stamp duty included. */
  readonly cost: number;
  /** The order item that bought them. */
  readonly source: string;
  /** The fund that they were bought in, when it was merged into this one later. */
  readonly boughtIn?: number;
}

export interface Sale {
  readonly fundId: number;
  readonly folio: string;
  readonly day: Day;
  readonly price: number;
  readonly source: string;
  /** What was sold of each lot, oldest first. */
  readonly parts: readonly Lot[];
  /** Rupees, before the exit load. */
  readonly worth: number;
  readonly exitLoad: number;
}

/** Rupees that reach the bank. */
export const payoutOf = ({ worth, exitLoad }: Sale): number => round(worth - exitLoad);

export const UNIT_DECIMALS = 3;
/** Less than half of the smallest part of a unit is a rounding rest. */
const NOTHING = 0.0005;

/** Units for an amount: the state takes its duty first, and the last decimal is cut, not rounded. */
export function unitsFor(amount: number, price: number): number {
  const worth = amount * (1 - STAMP_DUTY / 100);
  return Math.floor((worth / price) * 10 ** UNIT_DECIMALS + 1e-6) / 10 ** UNIT_DECIMALS;
}

function share(lot: Lot, units: number): Lot {
  return { ...lot, units: round(units, UNIT_DECIMALS), cost: round((lot.cost * units) / lot.units) };
}

/** Takes units from lots, the oldest first. */
function takeOldest(lots: readonly Lot[], units: number): { taken: Lot[]; left: Lot[] } {
  const taken: Lot[] = [];
  const left: Lot[] = [];
  let wanted = units;
  for (const lot of [...lots].sort((a, b) => a.day - b.day)) {
    const part = Math.min(lot.units, Math.max(0, wanted));
    wanted -= part;
    if (part > NOTHING) taken.push(share(lot, part));
    if (lot.units - part > NOTHING) left.push(share(lot, lot.units - part));
  }
  return { taken, left };
}

/** Percent that selling a lot on a day costs. */
export function exitLoadOf(lot: Lot, fund: Fund, day: Day): number {
  const [percent, days] = fund.kind.exitLoad;
  return day - lot.day < days ? percent : 0;
}

/** Rupees that the fund house keeps of a sale. */
function exitLoadOn(lots: readonly Lot[], fund: Fund, day: Day, price: number): number {
  return round(lots.reduce((sum, lot) => sum + (lot.units * price * exitLoadOf(lot, fund, day)) / 100, 0));
}

export const unitsIn = (lots: readonly Lot[]): number =>
  round(
    lots.reduce((sum, { units }) => sum + units, 0),
    UNIT_DECIMALS,
  );

export const costOf = (lots: readonly Lot[]): number => round(lots.reduce((sum, { cost }) => sum + cost, 0));

/** The day from which units that were bought on another one may be sold. */
export const freeFrom = ({ lockIn }: Fund, bought: Day): Day => (lockIn ? addMonths(bought, lockIn) : bought);

/** Units that may be sold on a day: the others are still locked in. */
export function freeLots(lots: readonly Lot[], fund: Fund, day: Day): Lot[] {
  return lots.filter((lot) => day >= freeFrom(fund, lot.day));
}

const placeOf = (fundId: number, folio: string) => `${fundId} ${folio}`;

/** What somebody owns, as dated lots of units. Holdings, returns, exit load and lock-in all follow from them. */
export class Ledger {
  /** By fund and folio, so that a long past costs no time. A list never changes: a newer one takes its place. */
  private readonly open = new Map<string, readonly Lot[]>();
  readonly sales: Sale[] = [];

  /** Whoever practises saves no tax, so nothing is locked in. */
  constructor(private readonly hasLockIn = true) {}

  /** What of a folio may be sold on a day. */
  free(fund: Fund, folio: string, day: Day): Lot[] {
    const mine = this.lots(fund.id, folio);
    return this.hasLockIn ? freeLots(mine, fund, day) : mine;
  }

  buy(lot: Omit<Lot, 'units' | 'cost'>, amount: number): void {
    this.put({ ...lot, units: unitsFor(amount, lot.price), cost: amount });
  }

  private put(lot: Lot): void {
    const place = placeOf(lot.fundId, lot.folio);
    this.open.set(place, [...(this.open.get(place) ?? []), lot]);
  }

  /** Units are counted to the thousandth: whoever asked for a sum gets that `worth`. */
  sell(fund: Fund, sale: Pick<Sale, 'folio' | 'day' | 'price' | 'source'>, units: number, worth?: number): void {
    const mine = this.lots(fund.id, sale.folio);
    const free = this.free(fund, sale.folio, sale.day);
    if (units - unitsIn(free) > NOTHING) throw new Error(`Only ${unitsIn(free)} units can be sold.`);
    const { taken, left } = takeOldest(free, units);
    const locked = mine.filter((lot) => !free.includes(lot));
    this.open.set(placeOf(fund.id, sale.folio), [...left, ...locked]);
    const exitLoad = exitLoadOn(taken, fund, sale.day, sale.price);
    this.sales.push({
      ...sale,
      fundId: fund.id,
      parts: taken,
      worth: worth ?? round(unitsIn(taken) * sale.price),
      exitLoad,
    });
  }

  /** Each unit of a fund becomes so many of another one's. What was paid for it stays. */
  exchange(from: number, into: number, rate: number): void {
    for (const lot of this.lots(from)) {
      this.open.delete(placeOf(from, lot.folio));
      const units = round(lot.units * rate, UNIT_DECIMALS);
      this.put({ ...lot, fundId: into, units, price: round(lot.price / rate, 4), boughtIn: from });
    }
  }

  /** The lots of each fund in each folio. */
  places(): (readonly Lot[])[] {
    return [...this.open.values()].filter(({ length }) => length > 0);
  }

  lots(fundId?: number, folio?: string): Lot[] {
    if (fundId !== undefined && folio !== undefined) return [...(this.open.get(placeOf(fundId, folio)) ?? [])];
    const all = [...this.open.values()].flat();
    return fundId === undefined ? all : all.filter((lot) => lot.fundId === fundId);
  }
}
