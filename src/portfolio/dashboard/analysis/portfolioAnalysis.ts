import type { ChartPart } from '@/ui/charts/slices';

export interface DistributionEntry {
  category: string;
  /** Percent of the portfolio. */
  weightage: number;
}

/** The distribution of all holdings, and of those bought in this app. */
export interface AnalysisDistribution {
  all: readonly DistributionEntry[];
  vontra: readonly DistributionEntry[];
}

export interface PortfolioAnalysis {
  sectorDistribution: AnalysisDistribution;
  categoryDistribution: AnalysisDistribution;
  marketCapAllocation: AnalysisDistribution;
}

export type PageType = 'SECTORAL' | 'CATEGORY' | 'MARKET_CAP';

export interface AnalysisPage {
  type: PageType;
  data: AnalysisDistribution;
}

/** A distribution has a page if it has any entries. */
export function getAnalysisPages(analysis: PortfolioAnalysis): AnalysisPage[] {
  const pages: AnalysisPage[] = [
    { type: 'SECTORAL', data: analysis.sectorDistribution },
    { type: 'CATEGORY', data: analysis.categoryDistribution },
    { type: 'MARKET_CAP', data: analysis.marketCapAllocation },
  ];
  return pages.filter(({ data }) => data.all.length > 0);
}

/**
 * The ring shows up to five entries, but only three of exactly five. The rest is combined into one part, unless it is
 * 0.
 */
export function getDataBasedOnUiList(entries: readonly DistributionEntry[]): ChartPart[] {
  const kept = entries.length === 5 ? 3 : 5;
  const rest = entries.slice(kept).reduce((sum, { weightage }) => sum + weightage, 0);
  const parts: ChartPart[] = entries
    .slice(0, kept)
    .map(({ category, weightage }) => ({ name: category, value: weightage }));
  return rest > 0 ? [...parts, { name: 'Others', value: rest, isRest: true }] : parts;
}

/** Up to three items fit on one line; more are split into two lines. */
export function getLegendLines<T>(items: readonly T[]): T[][] {
  if (items.length <= 3) return items.length ? [[...items]] : [];
  const first = Math.ceil(items.length / 2);
  return [items.slice(0, first), items.slice(first)];
}

/** The height of the tallest card, so that changing the page does not move the content below. */
export const getPageHeight = (windowWidth: number): number => 468 + windowWidth * 0.33;

const SECTOR_HEIGHT = 54;
/** The height of title, explanation and switch. */
const AROUND_SECTORS = 224;

/** How many sectors fit into a card. If not all of them do, the link to the full list takes the place of one. */
export function getSectorsShown(count: number, windowWidth: number): number {
  const room = getPageHeight(windowWidth) - AROUND_SECTORS;
  return count > room / SECTOR_HEIGHT ? Math.ceil((room - SECTOR_HEIGHT) / SECTOR_HEIGHT) : count;
}
