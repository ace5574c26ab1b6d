/*
 * Turns a fund's nullable returns into a list for display and maps each chart period to its curve
 * span, label and figure. Both parts share the `Returns` type, taken from the metadata fragment.
 */
import type { Period } from '@/funds/page/performance';
import type { MfMetadataFieldsFragment } from './documents.generated';

type Percent = number | null | undefined;
type Returns = MfMetadataFieldsFragment['returns'];

export interface YearlyReturn {
  years: number;
  /** In percent a year. */
  rate: number;
}

/** The periods for which the returns are known, the most meaningful one first. */
export function returnsList(returns: Returns): YearlyReturn[] {
  const periods: [years: number, rate: Percent][] = [
    [5, returns?.return5yr],
    [3, returns?.return3yr],
    [1, returns?.return1yr],
    [10, returns?.return10yr],
  ];
  // The truthiness test drops null, undefined and 0 alike, but keeps losses: -2 stays, 0 goes.
  return periods.flatMap(([years, rate]) => (rate ? [{ years, rate }] : []));
}

export const CHART_PERIODS = ['6M', '1Y', '3Y', '5Y', 'ALL'] as const;
export type ChartPeriod = (typeof CHART_PERIODS)[number];

interface PeriodRule {
  /** The part of the curve that is shown. */
  span: Period;
  label: string;
  of: (returns: Returns, sinceInception: Percent) => Percent;
}

/**
 * As a `Record` over `ChartPeriod`, this fails to compile if a period has no rule. `ALL` reads the
 * second argument, the other periods the first.
 */
export const PERIOD_RULES: Record<ChartPeriod, PeriodRule> = {
  '6M': { span: '6M', label: '6mth Returns', of: (returns) => returns?.return6mth },
  '1Y': { span: '1Y', label: '1yr Returns', of: (returns) => returns?.return1yr },
  '3Y': { span: '3Y', label: '3yr Returns', of: (returns) => returns?.return3yr },
  '5Y': { span: '5Y', label: '5yr Returns', of: (returns) => returns?.return5yr },
  ALL: { span: 'MAX', label: 'Overall', of: (_returns, sinceInception) => sinceInception },
};
