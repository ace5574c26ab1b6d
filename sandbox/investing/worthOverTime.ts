import { addMonths, type Day, midnight, slashDay } from '../days';
import type { Market } from '../funds/market';
import { round } from '../funds/values';
import type { Ledger } from './ledger';

const MOST_POINTS = 60;

const PERIODS = { oneMonth: 1, threeMonth: 3, sixMonth: 6, oneYear: 12, threeYear: 36, fiveYear: 60, max: 1200 };

/** What everything in some ledgers was worth on the days of each period, as points of a chart. */
export function worthOverTime(ledgers: readonly Ledger[], market: Market) {
  const today = market.today();
  const owned = ledgers.flatMap((ledger) => [
    ...ledger.lots().map((lot) => ({ lot, until: Number.POSITIVE_INFINITY })),
    ...ledger.sales.flatMap(({ parts, day }) => parts.map((lot) => ({ lot, until: day }))),
  ]);
  const worth = (day: Day): number =>
    owned.reduce((sum, { lot, until }) => {
      const fund = market.fund(lot.fundId);
      return fund && lot.day <= day && day < until ? sum + lot.units * market.valueOn(fund, day) : sum;
    }, 0);
  const first = Math.min(today, ...owned.map(({ lot }) => lot.day));

  const series = (months: number) => {
    if (owned.length === 0) return [];
    const from = Math.max(first, addMonths(today, -months));
    const step = Math.max(1, Math.ceil((today - from) / MOST_POINTS));
    const days = Array.from({ length: Math.floor((today - from) / step) + 1 }, (_, index) => today - index * step);
    return days
      .reverse()
      .map((day) => ({ x: midnight(day).getTime(), y: round(worth(day)), formattedDate: slashDay(day) }));
  };
  return Object.fromEntries(Object.entries(PERIODS).map(([name, months]) => [name, series(months)]));
}
