import type { FundFieldsv2Fragment } from '@/funds/documents.generated';
import { dateDiffInDays, readTime } from '@/services/dates';
import { beginOf, type Period } from '../performance';

type History = FundFieldsv2Fragment['dividendHistory'];

export interface DividendPoint {
  /** Milliseconds. */
  x: number;
  y: number;
}

/** The points of the chart. Dividends without a valid date are left out. */
export function pointsOf(history: History): DividendPoint[] {
  const points = (history ?? []).map((entry) => ({
    x: readTime(entry?.date),
    y: entry?.dividendValue || 0,
  }));
  return points.filter(({ x }) => !Number.isNaN(x));
}

export const within = (points: readonly DividendPoint[], period: Period, now: Date) =>
  points.filter(({ x }) => x > beginOf(period, now));

const DAYS = [
  ['3Y', 3 * 365],
  ['1Y', 365],
  ['6M', 365 / 2],
  ['3M', 90],
  ['1M', 30],
] as const;

/** The initial period of the chart: the longest one that is shorter than the time since the first dividend. */
export function firstPeriod(points: readonly DividendPoint[], now: Date): Period | undefined {
  const [oldest] = points;
  if (!oldest) return undefined;
  const age = dateDiffInDays(new Date(oldest.x), now);
  return DAYS.find(([, days]) => age > days)?.[0];
}
