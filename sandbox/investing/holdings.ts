import { addMonths, type Day, tradingDay, tradingIndex } from '../days';
import type { Market } from '../funds/market';
import type { Fund } from '../funds/table';
import { round } from '../funds/values';
import { costOf, type Ledger, type Lot, unitsIn } from './ledger';

/** One fund in one folio, as far as it has not been sold. */
export interface Holding {
  readonly fund: Fund;
  readonly folio: string;
  /** Oldest first. */
  readonly lots: readonly Lot[];
}

/** The holdings of a ledger, in the order of their first purchase. */
export function holdingsOf(ledger: Ledger, market: Market): Holding[] {
  const found = new Map<string, { fund: Fund; folio: string; lots: Lot[] }>();
  for (const lot of ledger.lots().sort((a, b) => a.day - b.day)) {
    const key = `${lot.fundId} ${lot.folio}`;
    const fund = market.fund(lot.fundId);
    const holding = found.get(key) ?? (fund && { fund, folio: lot.folio, lots: [] });
    if (!holding) continue;
    holding.lots.push(lot);
    found.set(key, holding);
  }
  return [...found.values()];
}

/** A day's value of lots: those that were not there yet count with their price. */
function worthThen(market: Market, { fund, lots }: Holding, day: Day): number {
  return lots.reduce((sum, lot) => sum + (lot.day <= day ? lot.units * market.valueOn(fund, day) : lot.cost), 0);
}

const percentOf = (part: number, whole: number): number => (whole > 0 ? round((part / whole) * 100) : 0);

const TOO_YOUNG = 90;

/** Yearly rate at which the money grew, in percent; null while a rate per year would say nothing. */
export function yearlyReturn(lots: readonly Lot[], worth: number, today: Day): number | null {
  if (lots.length === 0 || today - Math.min(...lots.map(({ day }) => day)) < TOO_YOUNG) return null;
  const grown = (rate: number) => lots.reduce((sum, { cost, day }) => sum + cost * rate ** ((today - day) / 365), 0);
  let [low, high] = [0, 100];
  for (let step = 0; step < 60; step++) {
    const middle = (low + high) / 2;
    if (grown(middle) < worth) low = middle;
    else high = middle;
  }
  return round((low - 1) * 100);
}

/** What holdings cost, are worth, and have gained: in all, over a day and over a month. */
export function figuresOf(market: Market, holdings: readonly Holding[]) {
  const today = market.today();
  const lots = holdings.flatMap((holding) => holding.lots);
  const on = (day: Day) => holdings.reduce((sum, holding) => sum + worthThen(market, holding, day), 0);
  const currentAmount = round(on(today));
  const investedAmount = costOf(lots);
  const returnValue = round(currentAmount - investedAmount);
  const yesterday = on(tradingDay(tradingIndex(today) - 1));
  const lastMonth = on(addMonths(today, -1));
  return {
    currentAmount,
    investedAmount,
    returnValue,
    returnPercentage: percentOf(returnValue, investedAmount),
    xirr: yearlyReturn(lots, currentAmount, today),
    returnMap: {
      RETURN_ONE_DAY: round(currentAmount - yesterday),
      RETURN_ONE_MONTH: round(currentAmount - lastMonth),
    },
    percentReturnMap: {
      RETURN_ONE_DAY: percentOf(currentAmount - yesterday, yesterday),
      RETURN_ONE_MONTH: percentOf(currentAmount - lastMonth, lastMonth),
    },
  };
}

/** What a unit cost on average. */
export function averagePrice(lots: readonly Lot[]): number {
  const units = unitsIn(lots);
  return units > 0 ? round(lots.reduce((sum, lot) => sum + lot.units * lot.price, 0) / units, 4) : 0;
}
