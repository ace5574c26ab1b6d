import type { GetDashboardLandingPageQuery } from '@/api/documents/dashboard.generated';
import { months } from '@/names/options';
import { readDate } from '@/services/dates';
import type { ChartPoint } from '@/ui/charts/thinLine';
import type { DistributionEntry, PortfolioAnalysis } from './analysis/portfolioAnalysis';

export type Landing = NonNullable<GetDashboardLandingPageQuery['getDashboardLandingPage']>;
type Quote = NonNullable<Landing['randomQuote']>;

export interface PortfolioInvestmentInfo {
  currentAmount: number | null;
  investedAmount: number | null;
  xirr: number | null;
  returnValue: number | null;
  returnPercentage: number | null;
  /** "5 Jan, 2024" */
  navLastUpdatedAt: string;
  returnsOneDayValue: number | null;
  returnsOneDayPercentage: number | null;
  returnsOneMonthValue: number | null;
  returnsOneMonthPercentage: number | null;
  dividendAmount: number;
  fundImageUrls: readonly string[];
  totalFundsCount: number;
}

/** The periods of the value chart, named like the server's series. */
export const SERIES = ['oneMonth', 'threeMonth', 'sixMonth', 'oneYear', 'threeYear', 'fiveYear', 'max'] as const;
export type Series = (typeof SERIES)[number];

export interface PortfolioPerformance extends Record<Series, ChartPoint[]> {
  includesImport: boolean;
}

export interface PortfolioTilesInfo {
  activeSipsAmount: number | null;
  activeSipsCount: number;
  totalSipsCount: number;
  orderInfoStatus: string;
  shouldShowNotification: boolean;
}

/** One card of the dashboard with its data. */
export type DashboardRow =
  | { viewType: 'PORTFOLIO_INVESTMENT_INFO' | 'PORTFOLIO_INVESTMENT_CTA_CARD'; data: PortfolioInvestmentInfo }
  | { viewType: 'PORTFOLIO_GRAPH_INFO'; data: PortfolioPerformance }
  | { viewType: 'DIVIDEND_HISTORY_CARD'; data: { total: number } }
  | { viewType: 'EMPTY_STATE'; data: null }
  | { viewType: 'PORTFOLIO_TILES_INFO'; data: PortfolioTilesInfo }
  | { viewType: 'PORTFOLIO_ANALISYS_INFO'; data: PortfolioAnalysis }
  | { viewType: 'RANDOM_QUOTE'; data: Partial<Quote> };

/** "5 Jan, 2024"; empty without a date. */
function navDate(text: string | null | undefined): string {
  const date = readDate(text);
  return date ? `${date.getDate()} ${months[date.getMonth()]}, ${date.getFullYear()}` : '';
}

function investmentInfo(landing: Landing): PortfolioInvestmentInfo {
  const { returnMap, percentReturnMap, ...totals } = landing.investmentTransactionsV2Response ?? {};
  return {
    currentAmount: totals.currentAmount ?? null,
    investedAmount: totals.investedAmount ?? null,
    xirr: totals.xirr || null,
    returnValue: totals.returnValue ?? null,
    returnPercentage: totals.returnPercentage ?? null,
    navLastUpdatedAt: navDate(totals.navLastUpdatedAt),
    returnsOneDayValue: returnMap?.RETURN_ONE_DAY ?? null,
    returnsOneDayPercentage: percentReturnMap?.RETURN_ONE_DAY ?? null,
    returnsOneMonthValue: returnMap?.RETURN_ONE_MONTH || null,
    returnsOneMonthPercentage: percentReturnMap?.RETURN_ONE_MONTH || null,
    dividendAmount: totals.dividendAmount ?? 0,
    fundImageUrls: landing.fundImageUrls ?? [],
    totalFundsCount: landing.totalFundsCount ?? 0,
  };
}

function performance({ portfolioPerformanceResponse, investmentTransactionsV2Response }: Landing) {
  const pointsOf = (series: Series): ChartPoint[] =>
    (portfolioPerformanceResponse?.[series] ?? []).flatMap(({ x, y }) => (x && y ? [{ x, y }] : []));
  return {
    ...(Object.fromEntries(SERIES.map((series) => [series, pointsOf(series)])) as Record<Series, ChartPoint[]>),
    includesImport: investmentTransactionsV2Response?.includeImports ?? false,
  };
}

function tilesInfo({ sipInfo, orderInfo }: Landing): PortfolioTilesInfo {
  return {
    activeSipsAmount: sipInfo?.activeSipsAmount ?? null,
    activeSipsCount: sipInfo?.activeSipsCount ?? 0,
    totalSipsCount: sipInfo?.sipsCount ?? 0,
    orderInfoStatus: orderInfo?.status ?? '',
    shouldShowNotification: orderInfo?.shouldShowNotification ?? false,
  };
}

interface Share {
  category?: string | null;
  weightage?: number | null;
}

/** The user's holdings by sector, by category and by the size of the companies. */
export function getPortfolioAnalysis(landing: Landing | null | undefined): PortfolioAnalysis {
  const splits = landing?.portfolioAnalysis;
  const entries = (list: readonly Share[] | null | undefined): DistributionEntry[] =>
    (list ?? []).map(({ category, weightage }) => ({ category: category ?? '', weightage: weightage ?? 0 }));
  const distribution = (of: 'sectorDistribution' | 'categoryDistribution' | 'marketCapAllocation') => ({
    all: entries(splits?.[of]?.all),
    vontra: entries(splits?.[of]?.vontra),
  });
  return {
    sectorDistribution: distribution('sectorDistribution'),
    categoryDistribution: distribution('categoryDistribution'),
    marketCapAllocation: distribution('marketCapAllocation'),
  };
}

/** Which cards the dashboard shows, in their order. */
function getFlatListData(landing: Landing | null | undefined): DashboardRow[] {
  if (!landing) return [];
  const info = investmentInfo(landing);
  const rows: DashboardRow[] = [];
  // Imported units may have a value although their purchase price is unknown.
  if ((info.investedAmount ?? 0) > 0 || (info.currentAmount ?? 0) > 0) {
    rows.push({ viewType: 'PORTFOLIO_INVESTMENT_INFO', data: info });
    rows.push({ viewType: 'PORTFOLIO_INVESTMENT_CTA_CARD', data: info });
    const data = performance(landing);
    if (data.oneMonth.length > 0) rows.push({ viewType: 'PORTFOLIO_GRAPH_INFO', data });
  } else {
    rows.push({ viewType: 'EMPTY_STATE', data: null });
  }
  // Includes the dividends of funds that were sold since.
  if (info.dividendAmount) rows.push({ viewType: 'DIVIDEND_HISTORY_CARD', data: { total: info.dividendAmount } });
  rows.push({ viewType: 'PORTFOLIO_TILES_INFO', data: tilesInfo(landing) });
  const analysis = getPortfolioAnalysis(landing);
  if (Object.values(analysis).some(({ all }) => all.length > 0)) {
    rows.push({ viewType: 'PORTFOLIO_ANALISYS_INFO', data: analysis });
  }
  rows.push({ viewType: 'RANDOM_QUOTE', data: landing.randomQuote ?? {} });
  return rows;
}

export const DashboardTabUtils = { getFlatListData };
