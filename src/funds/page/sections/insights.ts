import type { FundFieldsv2Fragment } from '@/funds/documents.generated';
import { ComparisonType } from '@/names/schemaEnums';

export type InsightsRecord = NonNullable<NonNullable<FundFieldsv2Fragment['collapsibleInfo']>['insights']>;
export type InsightEntry = NonNullable<NonNullable<InsightsRecord['insights']>[number]>;

/** What speaks for a fund: less of some measures, more of others. */
const LESS_IS_BETTER: readonly string[] = [
  ComparisonType.CAPTURE,
  ComparisonType.MODIEFIED_DURATION,
  ComparisonType.BETA,
];
const MORE_IS_BETTER: readonly string[] = [ComparisonType.ALPHA, ComparisonType.SHARPE, ComparisonType.YIELD_MATURITY];

export const numberIn = (text: string | null | undefined) => Number.parseFloat(text ?? '');

/** A value that is no number speaks against the fund; a measure without a direction never does. */
export function isBetter({ type, fund, catgory }: Pick<InsightEntry, 'type' | 'fund' | 'catgory'>): boolean {
  const lead = numberIn(fund) - numberIn(catgory);
  if (LESS_IS_BETTER.includes(type ?? '')) return lead <= 0;
  return !MORE_IS_BETTER.includes(type ?? '') || lead >= 0;
}

type Returns = FundFieldsv2Fragment['returns'] | FundFieldsv2Fragment['returnsCategory'];

/** Over the longest time that is known. */
const longestReturn = (returns: Returns) => returns?.return5Y || returns?.return3Y || returns?.return1Y;

const EDGE = 4;
const SLACK = 10;

export interface Spot {
  risk: number;
  gain: number;
}

/** Where fund and category stand between the edges of the plot, from 0 to 1; nothing when a figure is missing. */
export function plotOf(fund: FundFieldsv2Fragment): { fund: Spot; category: Spot } | undefined {
  const { finalizedStdDev, finalizedStdDevCatgory } = fund.collapsibleInfo?.insights ?? {};
  const own = { risk: finalizedStdDev, gain: longestReturn(fund.returns) };
  const other = { risk: finalizedStdDevCatgory, gain: longestReturn(fund.returnsCategory) };
  if (typeof own.risk !== 'number' || typeof other.risk !== 'number') return undefined;
  if (typeof own.gain !== 'number' || typeof other.gain !== 'number') return undefined;

  const risks = [own.risk, other.risk];
  let high = Math.max(...risks) >= 6 ? Math.max(...risks) + EDGE : 10;
  let low = -high / 2;
  if (Math.min(...risks) <= low + EDGE) {
    low = Math.min(...risks) - EDGE;
    high = -2 * low;
  }
  const gains = [own.gain, other.gain];
  let top = Math.max(...gains) >= 20 ? Math.max(...gains) + SLACK : 30;
  if (Math.min(...gains) <= -top + SLACK) top = SLACK - Math.min(...gains);

  const spot = (risk: number, gain: number) => ({
    risk: (risk - low) / (high - low),
    gain: (top - gain) / (2 * top),
  });
  return { fund: spot(own.risk, own.gain), category: spot(other.risk, other.gain) };
}
