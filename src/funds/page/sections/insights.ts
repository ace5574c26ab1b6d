import type { FundFieldsv2Fragment } from '@/funds/documents.generated';
import { ComparisonType } from '@/names/schemaEnums';

export type InsightsRecord = NonNullable<NonNullable<FundFieldsv2Fragment['collapsibleInfo']>['insights']>;
export type InsightEntry = NonNullable<NonNullable<InsightsRecord['insights']>[number]>;

/** The measures by which a fund is better if its value is lower. For those of the next list it is the reverse. */
const LESS_IS_BETTER: readonly string[] = [
  ComparisonType.CAPTURE,
  ComparisonType.MODIEFIED_DURATION,
  ComparisonType.BETA,
];
const MORE_IS_BETTER: readonly string[] = [ComparisonType.ALPHA, ComparisonType.SHARPE, ComparisonType.YIELD_MATURITY];

export const numberIn = (text: string | null | undefined) => Number.parseFloat(text ?? '');

/** Whether the fund is better than its category. A value that is no number is worse, an unknown measure is better. */
export function isBetter({ type, fund, catgory }: Pick<InsightEntry, 'type' | 'fund' | 'catgory'>): boolean {
  const lead = numberIn(fund) - numberIn(catgory);
  if (LESS_IS_BETTER.includes(type ?? '')) return lead <= 0;
  return !MORE_IS_BETTER.includes(type ?? '') || lead >= 0;
}

type Returns = FundFieldsv2Fragment['returns'] | FundFieldsv2Fragment['returnsCategory'];

/** The returns over the longest period for which there are any. */
const longestReturn = (returns: Returns) => returns?.return5Y || returns?.return3Y || returns?.return1Y;

const EDGE = 4;
const SLACK = 10;

export interface Spot {
  risk: number;
  gain: number;
}

/** The positions of the fund and its category in the chart, from 0 to 1; undefined if a value is missing. */
export function plotOf(fund: FundFieldsv2Fragment): { fund: Spot; category: Spot } | undefined {
  const { finalizedStdDev, finalizedStdDevCatgory } = fund.collapsibleInfo?.insights ?? {};
  const fundValues = { risk: finalizedStdDev, gain: longestReturn(fund.returns) };
  const categoryValues = { risk: finalizedStdDevCatgory, gain: longestReturn(fund.returnsCategory) };
  if (typeof fundValues.risk !== 'number' || typeof categoryValues.risk !== 'number') return undefined;
  if (typeof fundValues.gain !== 'number' || typeof categoryValues.gain !== 'number') return undefined;

  const risks = [fundValues.risk, categoryValues.risk];
  let high = Math.max(...risks) >= 6 ? Math.max(...risks) + EDGE : 10;
  let low = -high / 2;
  if (Math.min(...risks) <= low + EDGE) {
    low = Math.min(...risks) - EDGE;
    high = -2 * low;
  }
  const gains = [fundValues.gain, categoryValues.gain];
  let top = Math.max(...gains) >= 20 ? Math.max(...gains) + SLACK : 30;
  if (Math.min(...gains) <= -top + SLACK) top = SLACK - Math.min(...gains);

  const spot = (risk: number, gain: number) => ({
    risk: (risk - low) / (high - low),
    gain: (top - gain) / (2 * top),
  });
  return { fund: spot(fundValues.risk, fundValues.gain), category: spot(categoryValues.risk, categoryValues.gain) };
}
