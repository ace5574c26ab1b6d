import type { Day } from '../days';
import { dividendsOf } from '../funds/dividends';
import type { Market } from '../funds/market';
import { round } from '../funds/values';
import type { Holding } from './holdings';
import { unitsIn } from './ledger';

/** Dividends that were paid on the units of a holding while they were there, those sold since included. */
export function dividendsOn(market: Market, { fund, lots, sales }: Holding) {
  const gone = sales.flatMap(({ day, parts }) => parts.map((lot) => ({ lot, soldOn: day })));
  return dividendsOf(market, fund)
    .map(({ day, amount }) => {
      const stillThere = gone.flatMap(({ lot, soldOn }) => (soldOn >= day ? [lot] : []));
      const units = unitsIn([...lots, ...stillThere].filter((lot) => lot.day < day));
      return { day, perUnit: amount, units, amount: round(units * amount) };
    })
    .filter(({ units }) => units > 0)
    .reverse();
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
  const { fund, lots, sales } = holding;
  for (const { day, cost, source } of [...lots, ...sales.flatMap(({ parts }) => parts)]) {
    if (source !== 'dividend') pay(day, cost);
  }
  for (const { day, worth, exitLoad } of sales) pay(day, exitLoad - worth);
  if (fund.plan === 'DIVIDEND_PAYOUT') for (const { day, amount } of dividendsOn(market, holding)) pay(day, -amount);
  known.set(lots, { today, payments });
  return payments;
}
