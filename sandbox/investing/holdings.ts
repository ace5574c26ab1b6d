import { addMonths, type Day, tradingDay, tradingIndex } from '../days';
import { dividendsOf } from '../funds/dividends';
import type { Market } from '../funds/market';
import type { Fund } from '../funds/table';
import { round } from '../funds/values';
import { costOf, freeLots, type Ledger, type Lot, type Sale, unitsIn } from './ledger';
import { type Flow, xirr } from './xirr';

export interface Change {
  readonly amount: number;
  readonly percent: number;
}

export interface PaidDividend {
  readonly day: Day;
  readonly perUnit: number;
  readonly units: number;
  readonly amount: number;
}

/** Money in one place: what it cost, what it is worth, and how it moved. */
export interface Worth {
  readonly invested: number;
  readonly value: number;
  readonly gain: Change;
  readonly overDay: Change;
  readonly overMonth: Change;
  /** Percent a year. */
  readonly xirr: number | null;
  readonly dividends: number;
}

/** One fund in one folio. */
export interface Holding extends Worth {
  readonly fund: Fund;
  readonly folio: string;
  /** Oldest first. */
  readonly lots: readonly Lot[];
  readonly sales: readonly Sale[];
  readonly units: number;
  readonly price: number;
  readonly freeUnits: number;
  readonly paidDividends: readonly PaidDividend[];
}

function change(before: number, after: number): Change {
  return { amount: round(after - before), percent: before ? round((after / before - 1) * 100) : 0 };
}

/** What units of a day stood there: those that are left, and those that were sold later. */
function unitsOn(day: Day, lots: readonly Lot[], sales: readonly Sale[]): number {
  const sold = sales.filter((sale) => sale.day > day).flatMap(({ parts }) => parts);
  return unitsIn([...lots, ...sold].filter((lot) => lot.day <= day));
}

function flowsOf(lots: readonly Lot[], sales: readonly Sale[], dividends: readonly PaidDividend[]): Flow[] {
  const bought = [...lots, ...sales.flatMap(({ parts }) => parts)];
  return [
    ...bought.map(({ day, cost }) => ({ day, amount: -cost })),
    ...sales.map((sale) => ({ day: sale.day, amount: unitsIn(sale.parts) * sale.price - sale.exitLoad })),
    ...dividends,
  ];
}

function holdingOf(market: Market, fund: Fund, folio: string, ledger: Ledger): Holding {
  const today = market.today();
  const lots = ledger.lots(fund.id, folio).sort((a, b) => a.day - b.day);
  const sales = ledger.sales.filter((sale) => sale.fundId === fund.id && sale.folio === folio);
  const units = unitsIn(lots);
  const price = market.valueOn(fund, today);
  const value = round(units * price);
  const invested = costOf(lots);
  const paidDividends = (fund.plan === 'DIVIDEND_PAYOUT' ? dividendsOf(market, fund) : []).flatMap(
    ({ day, amount }) => {
      const held = unitsOn(day - 1, lots, sales);
      return held > 0 ? [{ day, perUnit: amount, units: held, amount: round(held * amount) }] : [];
    },
  );
  // Money that came in since counts as it was, not as a gain.
  const moved = (since: Day) => {
    const old = lots.filter((lot) => lot.day <= since);
    return change(unitsIn(old) * market.valueOn(fund, since), unitsIn(old) * price);
  };
  return {
    fund,
    folio,
    lots,
    sales,
    units,
    price,
    invested,
    value,
    gain: change(invested, value),
    overDay: moved(tradingDay(tradingIndex(today) - 1)),
    overMonth: moved(addMonths(today, -1)),
    xirr: xirr([...flowsOf(lots, sales, paidDividends), { day: today, amount: value }]),
    dividends: round(paidDividends.reduce((sum, { amount }) => sum + amount, 0)),
    freeUnits: unitsIn(freeLots(lots, fund, today)),
    paidDividends,
  };
}

/** Everything that a ledger holds, the largest first. */
export function holdingsIn(ledger: Ledger, market: Market): Holding[] {
  const places = new Map(ledger.lots().map((lot) => [`${lot.fundId}/${lot.folio}`, lot]));
  return [...places.values()]
    .map(({ fundId, folio }) => holdingOf(market, market.fund(fundId)!, folio, ledger))
    .sort((a, b) => b.value - a.value);
}

export function totalOf(holdings: readonly Holding[], today: Day): Worth {
  const sum = (read: (holding: Holding) => number) => round(holdings.reduce((total, one) => total + read(one), 0));
  const value = sum((one) => one.value);
  const moved = (read: (holding: Holding) => Change) => change(value - sum((one) => read(one).amount), value);
  const flows = holdings.flatMap(({ lots, sales, paidDividends }) => flowsOf(lots, sales, paidDividends));
  return {
    invested: sum((one) => one.invested),
    value,
    gain: change(
      sum((one) => one.invested),
      value,
    ),
    overDay: moved((one) => one.overDay),
    overMonth: moved((one) => one.overMonth),
    xirr: holdings.length ? xirr([...flows, { day: today, amount: value }]) : null,
    dividends: sum((one) => one.dividends),
  };
}

const MOST_POINTS = 90;

/** What these holdings were worth on days since one, oldest first. */
export function valueOverTime(holdings: readonly Holding[], market: Market, since: Day) {
  const start = Math.min(...holdings.flatMap(({ lots }) => lots.map(({ day }) => day)));
  const first = tradingIndex(Math.max(since, start));
  const last = tradingIndex(market.today());
  const step = Math.max(1, Math.ceil((last - first) / MOST_POINTS));
  const points: { day: Day; value: number }[] = [];
  for (let index = last; index >= first; index -= step) {
    const day = tradingDay(index);
    const value = holdings.reduce(
      (sum, { fund, lots, sales }) => sum + unitsOn(day, lots, sales) * market.valueOn(fund, day),
      0,
    );
    points.unshift({ day, value: round(value) });
  }
  return points;
}
