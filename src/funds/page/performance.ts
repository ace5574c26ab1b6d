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
  /** The curve that is fine enough for the period, and long enough. */
  curve: 'year' | 'all';
  /** Without them every point counts. */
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

/** Calendar arithmetic: a day that the earlier month lacks rolls over into the next. */
function startOf({ months }: Rule, now: Date): number {
  if (months === undefined) return 0;
  const start = new Date(now);
  start.setMonth(start.getMonth() - months);
  return start.getTime();
}

/** When a period that ends now begins. */
export const beginOf = (period: Period, now: Date) => startOf(RULES[period], now);

/** The points after the period's start, oldest first as the server sends them. */
export function cutCurve(curves: Curves | undefined, period: Period, now: Date): Point[] {
  const rule: Rule = RULES[period];
  const start = startOf(rule, now);
  const points: Point[] = [];
  // Of ten years of days only those of the period are read.
  for (const { x, y } of [...(curves?.[rule.curve] ?? [])].reverse()) {
    const time = readTime(x);
    if (time <= start) break;
    if (time) points.push({ time, value: y });
  }
  return points.reverse();
}

/** Whether the period has so many points, without reading them all. */
function hasPoints(curves: Curves | undefined, period: Period, now: Date, count: number): boolean {
  const rule: Rule = RULES[period];
  const oldest = curves?.[rule.curve]?.at(-count);
  return oldest !== undefined && readTime(oldest.x) > startOf(rule, now);
}

/** Whether the period has more than a single point. */
export const hasLine = (curves: Curves | undefined, period: Period, now: Date) => hasPoints(curves, period, now, 2);

/** In percent; a return of 0 means that there is none. */
export function getCAGR(returns: PeriodReturns | null | undefined, period: Period | undefined): number | undefined {
  return (period && returns?.[RULES[period].returns]) || undefined;
}

/** The periods that have a return and, once the curves are there, a line. */
export function availablePeriods(
  returns: PeriodReturns | null | undefined,
  curves: Curves | undefined,
  now: Date,
): Set<Period> {
  const isDrawn = (period: Period) => curves === undefined || hasPoints(curves, period, now, 1);
  return new Set(PERIODS.filter((period) => getCAGR(returns, period) !== undefined && isDrawn(period)));
}

/** What the user chose, as long as there is anything to show for it. */
export function shownPeriod(available: Set<Period>, chosen?: Period): Period | undefined {
  return chosen && available.has(chosen) ? chosen : PREFERRED.find((period) => available.has(period));
}

/** Growth in percent since the first point, so that lines of unlike values can be compared. */
export function growthOf(points: readonly Point[]): { x: number; y: number }[] {
  const first = points[0]?.value;
  return points.map(({ time, value }) => ({
    x: time,
    y: first ? Math.round(((value - first) / first) * 10_000) / 100 : 0,
  }));
}

interface LatestNav {
  /** Milliseconds, as text. */
  dayEndDate: string;
  dayEndNav: number;
  navChangePercent?: number | null;
}

export interface ShownNav {
  time?: number;
  value?: number;
  /** In percent, from the value before. */
  change: number;
}

/** The touched day; else the latest value, which for a fund without one is the last of the line. */
export function shownNav(points: readonly Point[], latest: LatestNav | null | undefined, touched?: number): ShownNav {
  const isTouched = touched !== undefined && touched < points.length;
  if (!isTouched && latest) {
    return { time: Number(latest.dayEndDate), value: latest.dayEndNav, change: latest.navChangePercent ?? 0 };
  }
  const place = isTouched ? touched : points.length - 1;
  const point = points[place];
  if (!point) return { change: 0 };
  const before = points[place - 1] ?? point;
  return { time: point.time, value: point.value, change: ((point.value - before.value) * 100) / before.value };
}
