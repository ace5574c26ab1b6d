import { addMonths, type Day, tradingDay, tradingIndex } from '../days';
import type { Market } from '../funds/market';
import { round } from '../funds/values';
import type { Holding } from './holdings';
import { costOf, type Lot, unitsIn } from './ledger';
import { paymentsOf } from './payments';

/** The value of lots on a day. Lots that were bought later count with their cost. */
function worthThen(market: Market, { fund, lots }: Holding, day: Day): number {
  const price = market.valueOn(fund, day);
  return lots.reduce((sum, lot) => sum + (lot.day <= day ? lot.units * price : lot.cost), 0);
}

const percentOf = (part: number, whole: number): number => (whole > 0 ? round((part / whole) * 100) : 0);

const TOO_YOUNG = 90;

/** The yearly return in percent (XIRR). Null for young investments, for which it would be misleading. */
function yearlyReturn(market: Market, holdings: readonly Holding[], worth: number): number | null {
  const today = market.today();
  const payments = new Map<Day, number>();
  for (const holding of holdings) {
    for (const [day, amount] of paymentsOf(market, holding)) payments.set(day, (payments.get(day) ?? 0) + amount);
  }
  if (today - Math.min(today, ...payments.keys()) < TOO_YOUNG) return null;
  const grown = (rate: number) => {
    let sum = 0;
    for (const [day, amount] of payments) sum += amount * rate ** ((today - day) / 365);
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

/** Cost, value and gain of holdings: in total, over a day and over a month. */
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
    xirr: yearlyReturn(market, holdings, currentAmount),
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

/** The average price of a unit. */
export function averagePrice(lots: readonly Lot[]): number {
  const units = unitsIn(lots);
  return units > 0 ? round(lots.reduce((sum, lot) => sum + lot.units * lot.price, 0) / units, 4) : 0;
}
