import { addMonths, type Day, momentOf, slashDay } from '../days';
import type { Market } from '../funds/market';
import type { Fund } from '../funds/table';
import { round } from '../funds/values';
import type { Ledger } from './ledger';

const MOST_POINTS = 60;
/** A history that is up to this many days shorter than a period still counts as complete. */
const WEEK = 7;

const PERIODS = { oneMonth: 1, threeMonth: 3, sixMonth: 6, oneYear: 12, threeYear: 36, fiveYear: 60, max: 1200 };

/** The change of the number of units by day. */
type Changes = Map<Day, number>;

function changesOf(ledger: Ledger, market: Market): Map<Fund, Changes> {
  const byFund = new Map<Fund, Changes>();
  const change = (fundId: number, day: Day, units: number) => {
    const fund = market.fund(fundId);
    if (!fund) return;
    const changes = byFund.get(fund) ?? new Map<Day, number>();
    byFund.set(fund, changes.set(day, (changes.get(day) ?? 0) + units));
  };
  for (const lot of ledger.lots()) change(lot.fundId, lot.day, lot.units);
  for (const { parts, day } of ledger.sales) {
    for (const lot of parts) {
      change(lot.fundId, lot.day, lot.units);
      change(lot.fundId, day, -lot.units);
    }
  }
  return byFund;
}

/** The value of a ledger over each period, as points of a chart. */
export function worthOverTime(ledger: Ledger, market: Market) {
  const today = market.today();
  const funds = changesOf(ledger, market);
  const first = Math.min(today, ...[...funds.values()].map((changes) => Math.min(...changes.keys())));

  const series = (name: string, months: number) => {
    const begin = addMonths(today, -months);
    // Periods longer than the history would show the same as `max`.
    const isTooLong = name !== 'oneMonth' && name !== 'max' && first > begin + WEEK;
    if (funds.size === 0 || isTooLong) return [];
    const from = Math.max(first, begin);
    const step = Math.max(1, Math.ceil((today - from) / MOST_POINTS));
    const length = Math.floor((today - from) / step) + 1;
    const days = Array.from({ length }, (_, index) => today - (length - 1 - index) * step);
    const worth = days.map(() => 0);
    for (const [fund, changes] of funds) {
      const sorted = [...changes].sort(([a], [b]) => a - b);
      let [units, next] = [0, 0];
      for (const [index, day] of days.entries()) {
        while (next < sorted.length && sorted[next]![0] <= day) units += sorted[next++]![1];
        worth[index]! += units * market.valueOn(fund, day);
      }
    }
    return days.map((day, index) => ({
      x: momentOf(day).getTime(),
      y: round(worth[index]!),
      formattedDate: slashDay(day),
    }));
  };
  return Object.fromEntries(Object.entries(PERIODS).map(([name, months]) => [name, series(name, months)]));
}
