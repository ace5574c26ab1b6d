import type { GetFundPerformanceQuery } from '@/funds/documents.generated';
import { readTime } from '@/services/dates';

type FundDetail = NonNullable<GetFundPerformanceQuery['fundDetailv2']>;
type Curves = FundDetail['fundPerformaceData'];

export type PeriodReturns = Partial<
  Record<'return1M' | 'return3M' | 'return6M' | 'return1Y' | 'return3Y' | 'return5Y' | 'returnALL', number | null>
>;

export interface Point {
  /** Milliseconds. */
  time: number;
  value: number;
}

interface Rule {
  /** The curve that is long and detailed enough for the period. */
  curve: 'year' | 'all';
  /** The length of the period. Without it, the whole curve is shown. */
  months?: number;
  returns: keyof PeriodReturns;
  caption: string;
}

const RULES = {
  '1M': { curve: 'year', months: 1, returns: 'return1M', caption: '1 month' },
  '3M': { curve: 'year', months: 3, returns: 'return3M', caption: '3 month' },
  '6M': { curve: 'year', months: 6, returns: 'return6M', caption: '6 month' },
  '1Y': { curve: 'year', months: 12, returns: 'return1Y', caption: '1 year' },
  '3Y': { curve: 'all', months: 36, returns: 'return3Y', caption: '3 year' },
  '5Y': { curve: 'all', months: 60, returns: 'return5Y', caption: '5 year' },
  MAX: { curve: 'all', returns: 'returnALL', caption: 'All Time' },
} as const satisfies Record<string, Rule>;

export type Period = keyof typeof RULES;

export const PERIODS = Object.keys(RULES) as Period[];
const PREFERRED: readonly Period[] = ['3Y', '1Y', '5Y', '6M', '3M', '1M', 'MAX'];

export const captionOf = (period: Period | undefined) => (period ? RULES[period].caption : '');

/** Counts in calendar months. If the earlier month is too short, `Date` goes on into the next one. */
function startOf({ months }: Rule, now: Date): number {
  if (months === undefined) return 0;
  const start = new Date(now);
  start.setMonth(start.getMonth() - months);
  return start.getTime();
}

/** The start of a period that ends now. */
export const beginOf = (period: Period, now: Date) => startOf(RULES[period], now);

/** The points of the period, the oldest first. */
export function cutCurve(curves: Curves | undefined, period: Period, now: Date): Point[] {
  const rule: Rule = RULES[period];
  const start = startOf(rule, now);
  const points: Point[] = [];
  // Starts with the newest point, so that only the dates of the period are parsed, not those of ten years.
  for (const { x, y } of [...(curves?.[rule.curve] ?? [])].reverse()) {
    const time = readTime(x);
    if (time <= start) break;
    if (time) points.push({ time, value: y });
  }
  return points.reverse();
}

/** Whether the period has at least `count` points. Only one date is parsed for that. */
function hasPoints(curves: Curves | undefined, period: Period, now: Date, count: number): boolean {
  const rule: Rule = RULES[period];
  const oldest = curves?.[rule.curve]?.at(-count);
  return oldest !== undefined && readTime(oldest.x) > startOf(rule, now);
}

/** Whether the period has enough points for a line. */
export const hasLine = (curves: Curves | undefined, period: Period, now: Date) => hasPoints(curves, period, now, 2);

/** The yearly returns over a period in percent. The server sends 0 if there are none. */
export function getCAGR(returns: PeriodReturns | null | undefined, period: Period | undefined): number | undefined {
  return (period && returns?.[RULES[period].returns]) || undefined;
}

/** The periods that have returns and, once the curves have loaded, at least one point. */
export function availablePeriods(
  returns: PeriodReturns | null | undefined,
  curves: Curves | undefined,
  now: Date,
): Set<Period> {
  const isDrawn = (period: Period) => curves === undefined || hasPoints(curves, period, now, 1);
  return new Set(PERIODS.filter((period) => getCAGR(returns, period) !== undefined && isDrawn(period)));
}

/** The period that the user has chosen. If it is not available, the first one of `PREFERRED` that is. */
export function shownPeriod(available: Set<Period>, chosen?: Period): Period | undefined {
  return chosen && available.has(chosen) ? chosen : PREFERRED.find((period) => available.has(period));
}

/** The growth in percent since the first point, so that lines with different values can be compared. */
export function growthOf(points: readonly Point[]): { x: number; y: number }[] {
  const first = points[0]?.value;
  return points.map(({ time, value }) => ({
    x: time,
    y: first ? Math.round(((value - first) / first) * 10_000) / 100 : 0,
  }));
}

interface LatestNav {
  dayEndDate: string;
  dayEndNav: number;
  navChangePercent?: number | null;
}

export interface ShownNav {
  time?: number;
  value?: number;
  /** In percent, since the value before. */
  change: number | null | undefined;
}

/** The NAV of the touched point. Without one, the latest NAV, or the last point if the fund has no latest NAV. */
export function shownNav(points: readonly Point[], latest: LatestNav | null | undefined, touched?: number): ShownNav {
  const isTouched = touched !== undefined && touched < points.length;
  if (!isTouched && latest) {
    return { time: readTime(latest.dayEndDate), value: latest.dayEndNav, change: latest.navChangePercent };
  }
  const index = isTouched ? touched : points.length - 1;
  const point = points[index];
  if (!point) return { change: 0 };
  const before = points[index - 1] ?? point;
  return { time: point.time, value: point.value, change: ((point.value - before.value) * 100) / before.value };
}
