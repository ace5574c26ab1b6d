import { addMonths, type Day } from '../days';
import { STAMP_DUTY } from '../funds/figures';
import type { Fund } from '../funds/table';
import { round } from '../funds/values';

/** Units that were bought in one purchase and are not sold yet. */
export interface Lot {
  readonly fundId: number;
  readonly folio: string;
  /** The day whose value was the price. */
  readonly day: Day;
  readonly price: number;
  readonly units: number;
  /** The amount paid for these units, including stamp duty. */
  readonly cost: number;
  /** The order item that bought them. */
  readonly source: string;
  /** Id of the fund in which they were bought, if it was merged into this one later. */
  readonly boughtIn?: number;
}

export interface Sale {
  readonly fundId: number;
  readonly folio: string;
  readonly day: Day;
  readonly price: number;
  readonly source: string;
  /** The sold units by lot, oldest first. */
  readonly parts: readonly Lot[];
  /** The value in rupees, before the exit load. */
  readonly worth: number;
  readonly exitLoad: number;
  /** Whether it left no units in the folio. */
  readonly isOfAll: boolean;
}

/** The amount that is paid to the bank account. */
export const payoutOf = ({ worth, exitLoad }: Sale): number => round(worth - exitLoad);

export const UNIT_DECIMALS = 3;
/** Differences below half of the smallest unit are rounding errors. */
const ROUNDING_ERROR = 0.0005;

/** The number of units for an amount, after stamp duty. It is rounded down. */
export function unitsFor(amount: number, price: number): number {
  const worth = amount * (1 - STAMP_DUTY / 100);
  return Math.floor((worth / price) * 10 ** UNIT_DECIMALS + 1e-6) / 10 ** UNIT_DECIMALS;
}

/** The user sells everything, a number of units, or an amount in rupees. */
interface SaleRequest {
  redeemAll?: boolean | null;
  units?: number | string | null;
  amount?: number | string | null;
}

/** The number of units to sell. A rest below one rupee is sold as well, since it would show as "₹ 0". */
function unitsToSell({ redeemAll, units, amount }: SaleRequest, price: number, available: number): number {
  if (redeemAll) return available;
  const wanted = round(Number(units) || Number(amount) / price, UNIT_DECIMALS);
  const isNearlyAll = wanted > 0 && wanted < available && (available - wanted) * price < 1;
  return isNearlyAll ? available : wanted;
}

export function saleOf(request: SaleRequest, price: number, available: number) {
  const units = unitsToSell(request, price, available);
  const isAmountEntered = Boolean(request.amount) && !request.redeemAll && !request.units;
  return {
    units,
    amount: isAmountEntered ? Number(request.amount) : round(units * price),
    // Units are rounded, but an amount that the user has entered is paid exactly, unless it is the whole holding.
    isByAmount: isAmountEntered && units < available,
  };
}

function partOfLot(lot: Lot, units: number): Lot {
  return { ...lot, units: round(units, UNIT_DECIMALS), cost: round((lot.cost * units) / lot.units) };
}

/** Removes units from lots, the oldest first. */
function takeOldest(lots: readonly Lot[], units: number): { taken: Lot[]; left: Lot[] } {
  const taken: Lot[] = [];
  const left: Lot[] = [];
  let wanted = units;
  for (const lot of [...lots].sort((a, b) => a.day - b.day)) {
    const part = Math.min(lot.units, Math.max(0, wanted));
    wanted -= part;
    if (part > ROUNDING_ERROR) taken.push(partOfLot(lot, part));
    if (lot.units - part > ROUNDING_ERROR) left.push(partOfLot(lot, lot.units - part));
  }
  return { taken, left };
}

/** The exit load in percent for selling a lot on a day. */
export function exitLoadOf(lot: Lot, fund: Fund, day: Day): number {
  const [percent, days] = fund.kind.exitLoad;
  return day - lot.day < days ? percent : 0;
}

/** The exit load of a sale in rupees. */
function exitLoadOn(lots: readonly Lot[], fund: Fund, day: Day, price: number): number {
  return round(lots.reduce((sum, lot) => sum + (lot.units * price * exitLoadOf(lot, fund, day)) / 100, 0));
}

export const unitsIn = (lots: readonly Lot[]): number =>
  round(
    lots.reduce((sum, { units }) => sum + units, 0),
    UNIT_DECIMALS,
  );

export const costOf = (lots: readonly Lot[]): number => round(lots.reduce((sum, { cost }) => sum + cost, 0));

/** The first day on which units can be sold that were bought on `bought`. */
export const freeFrom = ({ lockIn }: Fund, bought: Day): Day => (lockIn ? addMonths(bought, lockIn) : bought);

/** The lots that can be sold on a day, without the locked ones. */
export function freeLots(lots: readonly Lot[], fund: Fund, day: Day): Lot[] {
  return lots.filter((lot) => day >= freeFrom(fund, lot.day));
}

const placeOf = (fundId: number, folio: string) => `${fundId} ${folio}`;

/** The units of an investor, as dated lots. Holdings, returns, exit load and lock-in are calculated from them. */
export class Ledger {
  /** Lots by fund and folio, for speed. A list is never changed, but replaced by a new one. */
  private readonly open = new Map<string, readonly Lot[]>();
  readonly sales: Sale[] = [];

  /** The practice portfolio has no lock-in, since it saves no tax, and no exit load. */
  constructor(private readonly isReal = true) {}

  /** The lots of a folio that can be sold on a day. */
  free(fund: Fund, folio: string, day: Day): Lot[] {
    const mine = this.lots(fund.id, folio);
    return this.isReal ? freeLots(mine, fund, day) : mine;
  }

  buy(lot: Omit<Lot, 'units' | 'cost'>, amount: number): void {
    this.put({ ...lot, units: unitsFor(amount, lot.price), cost: amount });
  }

  private put(lot: Lot): void {
    const place = placeOf(lot.fundId, lot.folio);
    this.open.set(place, [...(this.open.get(place) ?? []), lot]);
  }

  /** Sells units. Since they are rounded, `worth` gives the exact value if the user has redeemed a fixed amount. */
  sell(fund: Fund, sale: Pick<Sale, 'folio' | 'day' | 'price' | 'source'>, units: number, worth?: number): void {
    const mine = this.lots(fund.id, sale.folio);
    const free = this.free(fund, sale.folio, sale.day);
    if (units - unitsIn(free) > ROUNDING_ERROR) throw new Error(`Only ${unitsIn(free)} units can be sold.`);
    const { taken, left } = takeOldest(free, units);
    const locked = mine.filter((lot) => !free.includes(lot));
    this.open.set(placeOf(fund.id, sale.folio), [...left, ...locked]);
    const exitLoad = this.isReal ? exitLoadOn(taken, fund, sale.day, sale.price) : 0;
    this.sales.push({
      ...sale,
      fundId: fund.id,
      parts: taken,
      worth: worth ?? round(unitsIn(taken) * sale.price),
      exitLoad,
      isOfAll: left.length + locked.length === 0,
    });
  }

  /** Replaces each unit of a fund by `rate` units of another one. Their cost does not change. */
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
