import { DateHelpersUtils, getFormattedDate } from '@/services/dates';
import type { ChartPoint } from '@/ui/charts/thinLine';
import type { PortfolioPerformance, Series } from './DashboardTabUtils';

export const PERIODS = ['1M', '3M', '6M', '1Y', '3Y', '5Y', 'MAX'] as const;
export type Period = (typeof PERIODS)[number];

const SERIES_OF: Record<Period, Series> = {
  '1M': 'oneMonth',
  '3M': 'threeMonth',
  '6M': 'sixMonth',
  '1Y': 'oneYear',
  '3Y': 'threeYear',
  '5Y': 'fiveYear',
  MAX: 'max',
};

/** Longest first. */
const SHORTER: readonly Period[] = ['5Y', '3Y', '1Y', '6M', '3M', '1M'];

/** For a young portfolio, "MAX" is its longest available period. */
export function getPoints(performance: PortfolioPerformance, period: Period): readonly ChartPoint[] {
  const points = performance[SERIES_OF[period]];
  if (period !== 'MAX' || points.length > 0) return points;
  const longest = SHORTER.find((one) => performance[SERIES_OF[one]].length > 0);
  return longest ? performance[SERIES_OF[longest]] : [];
}

/** The chart starts with the longest available period, up to three years. */
export const getFirstPeriod = (performance: PortfolioPerformance): Period | undefined =>
  SHORTER.slice(1).find((period) => performance[SERIES_OF[period]].length > 0);

/** The dates below the chart: the first, the middle and the last one. Up to two points have none. */
export function getLabelsBySelectedData(points: readonly ChartPoint[], period: Period | undefined): string[] {
  if (points.length <= 2) return [];
  const isShort = period === '1M' || period === '3M' || period === '6M';
  const places = [0, Math.ceil((points.length - 1) / 2), points.length - 1];
  return places.map((place) => {
    const date = points[place]?.x;
    return isShort ? getFormattedDate(date, false, true) : DateHelpersUtils.getMonthAndYear(date);
  });
}
