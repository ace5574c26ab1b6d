import type { Day } from '../days';
import { dividendsOf } from '../funds/dividends';
import type { Market } from '../funds/market';
import type { Fund } from '../funds/table';
import { round } from '../funds/values';
import type { Holding } from './holdings';
import { UNIT_DECIMALS, unitsIn } from './ledger';
import { heldSince } from './mergers';

/**
 * The dividends of a holding, including those for units that were sold later, and those of a fund that was merged into
 * this one.
 */
export function dividendsOn(market: Market, { fund, lots, sales }: Holding) {
  const gone = sales.flatMap(({ day, parts }) => parts.map((lot) => ({ lot, soldOn: day })));
  const heldOn = (day: Day) =>
    [...lots, ...gone.flatMap(({ lot, soldOn }) => (soldOn >= day ? [lot] : []))].filter((lot) => lot.day < day);
  const paidBy = (payer: Fund, unitsOn: (day: Day) => number) =>
    dividendsOf(market, payer).map(({ day, amount }) => {
      const units = unitsOn(day);
      return {
        day,
        perUnit: amount,
        units,
        amount: round(units * amount),
        isPaidOut: payer.plan === 'DIVIDEND_PAYOUT',
      };
    });
  const own = paidBy(fund, (day) => unitsIn(heldOn(day).filter((lot) => heldSince(market, lot) < day)));
  const former = market.mergers
    .filter(({ into }) => into === fund)
    .flatMap(({ from, day: until, rate }) =>
      paidBy(from, (day) => {
        const units = day > until ? 0 : unitsIn(heldOn(day).filter(({ boughtIn }) => boughtIn === from.id));
        return round(units / rate, UNIT_DECIMALS);
      }),
    );
  return [...own, ...former].filter(({ units }) => units > 0).sort((one, other) => other.day - one.day);
}

/** Payments by day. Amounts that the fund has paid are negative. */
type Payments = ReadonlyMap<Day, number>;

/** The last result for each list of lots. Every purchase and sale creates a new list. */
const cache = new WeakMap<Holding['lots'], { today: Day; payments: Payments }>();

/**
 * All payments between the investor and the fund. Reinvested dividends are not included, nor what came before a sale of
 * all units if the investor has bought again since.
 */
export function paymentsOf(market: Market, holding: Holding): Payments {
  const today = market.today();
  const last = cache.get(holding.lots);
  if (last?.today === today) return last.payments;
  const payments = new Map<Day, number>();
  const pay = (day: Day, amount: number) => payments.set(day, (payments.get(day) ?? 0) + amount);
  const { lots } = holding;
  const sales = holding.sales.slice(holding.sales.findLastIndex(({ isOfAll }) => isOfAll && lots.length > 0) + 1);
  for (const { day, cost, source } of [...lots, ...sales.flatMap(({ parts }) => parts)]) {
    if (source !== 'dividend') pay(day, cost);
  }
  for (const { day, worth, exitLoad } of sales) pay(day, exitLoad - worth);
  for (const { day, amount, isPaidOut } of dividendsOn(market, { ...holding, sales })) if (isPaidOut) pay(day, -amount);
  cache.set(lots, { today, payments });
  return payments;
}
