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

const oldestFirst = (lots: readonly Lot[]) => {
  const isSorted = lots.every((lot, index) => index === 0 || lots[index - 1]!.day <= lot.day);
  return isSorted ? lots : [...lots].sort((a, b) => a.day - b.day);
};

/** The holdings of a ledger, in the order of their first purchase. */
export function holdingsOf(ledger: Ledger, market: Market): Holding[] {
  return ledger
    .places()
    .flatMap((place) => {
      const lots = oldestFirst(place);
      const { fundId, folio } = lots[0]!;
      const fund = market.fund(fundId);
      return fund ? [{ fund, folio, lots }] : [];
    })
    .sort((a, b) => a.lots[0]!.day - b.lots[0]!.day);
}

/** What was held once and has been sold to the last unit: it has no lots any more. */
export function formerHoldingsOf(ledger: Ledger, market: Market): Holding[] {
  const places = new Map(ledger.sales.map(({ fundId, folio }) => [`${fundId} ${folio}`, { fundId, folio }]));
  return [...places.values()].flatMap(({ fundId, folio }) => {
    const fund = market.fund(fundId);
    return fund && ledger.lots(fundId, folio).length === 0 ? [{ fund, folio, lots: [] }] : [];
  });
}

/** A day's value of lots: those that were not there yet count with their price. */
function worthThen(market: Market, { fund, lots }: Holding, day: Day): number {
  const price = market.valueOn(fund, day);
  return lots.reduce((sum, lot) => sum + (lot.day <= day ? lot.units * price : lot.cost), 0);
}

const percentOf = (part: number, whole: number): number => (whole > 0 ? round((part / whole) * 100) : 0);

const TOO_YOUNG = 90;

function solveReturn(lots: readonly Lot[], worth: number, today: Day): number {
  // Many lots of one day grow alike: ten years of purchases in many funds are no more days than in one.
  const paid = new Map<Day, number>();
  for (const { cost, day } of lots) paid.set(day, (paid.get(day) ?? 0) + cost);
  const grown = (rate: number) => {
    let sum = 0;
    for (const [day, cost] of paid) sum += cost * rate ** ((today - day) / 365);
    return sum;
  };
  let [low, high] = [0, 100];
  while (high - low > 1e-8) {
    const middle = (low + high) / 2;
    if (grown(middle) < worth) low = middle;
    else high = middle;
  }
  return round((low - 1) * 100);
}

/** The last answer for each list of lots: it changes with the day's value only. */
const solved = new WeakMap<readonly Lot[], { worth: number; today: Day; rate: number }>();

/** Yearly rate at which the money grew, in percent; null while a rate per year would say nothing. */
function yearlyReturn(lots: readonly Lot[], worth: number, today: Day): number | null {
  if (!lots.some(({ day }) => today - day >= TOO_YOUNG)) return null;
  const known = solved.get(lots);
  if (known?.worth === worth && known.today === today) return known.rate;
  const rate = solveReturn(lots, worth, today);
  solved.set(lots, { worth, today, rate });
  return rate;
}

/** What holdings cost, are worth, and have gained: in all, over a day and over a month. */
export function figuresOf(market: Market, holdings: readonly Holding[]) {
  const today = market.today();
  const lots = holdings.length === 1 ? holdings[0]!.lots : holdings.flatMap((holding) => holding.lots);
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
