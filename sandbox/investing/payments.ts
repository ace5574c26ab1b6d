import type { Day } from '../days';
import { dividendsOf } from '../funds/dividends';
import type { Market } from '../funds/market';
import type { Fund } from '../funds/table';
import { round } from '../funds/values';
import type { Holding } from './holdings';
import { UNIT_DECIMALS, unitsIn } from './ledger';
import { heldSince } from './mergers';

/**
 * Dividends that were paid on the units of a holding while they were there, those sold since included. What a fund paid
 * before it was merged into this one stays received.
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

/** By day: many purchases of one day grow alike. What the fund paid is negative. */
type Payments = ReadonlyMap<Day, number>;

/** The last answer for each list of lots, which is another one after every purchase and sale. */
const known = new WeakMap<Holding['lots'], { today: Day; payments: Payments }>();

/** All money that went between the investor and the fund. A dividend that was reinvested never did. */
export function paymentsOf(market: Market, holding: Holding): Payments {
  const today = market.today();
  const last = known.get(holding.lots);
  if (last?.today === today) return last.payments;
  const payments = new Map<Day, number>();
  const pay = (day: Day, amount: number) => payments.set(day, (payments.get(day) ?? 0) + amount);
  const { lots, sales } = holding;
  for (const { day, cost, source } of [...lots, ...sales.flatMap(({ parts }) => parts)]) {
    if (source !== 'dividend') pay(day, cost);
  }
  for (const { day, worth, exitLoad } of sales) pay(day, exitLoad - worth);
  for (const { day, amount, isPaidOut } of dividendsOn(market, holding)) if (isPaidOut) pay(day, -amount);
  known.set(lots, { today, payments });
  return payments;
}
