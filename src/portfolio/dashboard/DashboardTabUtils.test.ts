import { expect, test } from 'vitest';
import { DashboardTabUtils, getPortfolioAnalysis, type Landing } from './DashboardTabUtils';
import { getFirstPeriod, getLabelsBySelectedData, getPoints } from './portfolioGraph';
import { getReturnsPages } from './returnsPages';

const rowsOf = (landing: object) => DashboardTabUtils.getFlatListData(landing as Landing);
const typesOf = (landing: object) => rowsOf(landing).map(({ viewType }) => viewType);
const totals = { currentAmount: 1100, investedAmount: 1000, dividendAmount: 0 };
const point = (day: number, y = 1000) => ({ x: Date.UTC(2026, 0, day), y });
const share = [{ category: 'Equity', weightage: 100 }];

test('shows the portfolio to investors, and an invitation to everyone else', () => {
  expect(DashboardTabUtils.getFlatListData(null)).toEqual([]);
  const sold = { currentAmount: 0, investedAmount: 0, dividendAmount: 0 };
  const nothing = ['EMPTY_STATE', 'PORTFOLIO_TILES_INFO', 'RANDOM_QUOTE'];
  expect(typesOf({ investmentTransactionsV2Response: sold })).toEqual(nothing);
  const [first, ...rest] = nothing;
  const withDividends = { investmentTransactionsV2Response: { ...sold, dividendAmount: 5 } };
  expect(typesOf(withDividends)).toEqual([first, 'DIVIDEND_HISTORY_CARD', ...rest]);
  const withoutPrice = { investmentTransactionsV2Response: { ...totals, investedAmount: 0 } };
  expect(typesOf(withoutPrice)[0]).toBe('PORTFOLIO_INVESTMENT_INFO');
  const whole = {
    investmentTransactionsV2Response: { ...totals, dividendAmount: 5 },
    portfolioPerformanceResponse: { oneMonth: [point(1)] },
    portfolioAnalysis: { sectorDistribution: { all: share } },
  };
  expect(typesOf(whole)).toEqual([
    'PORTFOLIO_INVESTMENT_INFO',
    'PORTFOLIO_INVESTMENT_CTA_CARD',
    'PORTFOLIO_GRAPH_INFO',
    'DIVIDEND_HISTORY_CARD',
    'PORTFOLIO_TILES_INFO',
    'PORTFOLIO_ANALISYS_INFO',
    'RANDOM_QUOTE',
  ]);
});

test('the chart needs a point in the last month, the analysis an entry for all investments', () => {
  const thin = {
    investmentTransactionsV2Response: totals,
    portfolioPerformanceResponse: { oneMonth: [point(1, 0)], oneYear: [point(1)] },
    portfolioAnalysis: { sectorDistribution: { all: [], vontra: share } },
  };
  expect(typesOf(thin)).not.toContain('PORTFOLIO_GRAPH_INFO');
  expect(typesOf(thin)).not.toContain('PORTFOLIO_ANALISYS_INFO');
});

test('an entry of the analysis may lack its name or its weight', () => {
  const all = [
    { category: 'Energy', weightage: null },
    { category: null, weightage: 40 },
  ];
  expect(getPortfolioAnalysis({ portfolioAnalysis: { sectorDistribution: { all } } }).sectorDistribution.all).toEqual([
    { category: 'Energy', weightage: 0 },
    { category: '', weightage: 40 },
  ]);
});

test('returns of zero have no page, except those of one day', () => {
  const [row] = rowsOf({
    investmentTransactionsV2Response: { ...totals, xirr: 0, returnMap: { RETURN_ONE_MONTH: 0 } },
  });
  expect(row?.viewType).toBe('PORTFOLIO_INVESTMENT_INFO');
  expect(getReturnsPages(row?.data as never).map(({ key }) => key)).toEqual(['1 Day Returns']);
});

test('each page of returns has its own figures', () => {
  const returns = {
    ...{ xirr: 12, dividendAmount: 5 },
    ...{ returnsOneDayValue: 1, returnsOneDayPercentage: 2, returnsOneMonthValue: 3, returnsOneMonthPercentage: 4 },
  };
  expect(getReturnsPages(returns).map(({ key, amount, percentage }) => [key.trim(), amount, percentage])).toEqual([
    ['XIRR (Annual Returns)', null, 12],
    ['1 Day Returns', 1, 2],
    ['Overall Dividend', 5, null],
    ['1 Month Returns', 3, 4],
  ]);
});

test('a young portfolio opens with its longest period, which also serves as MAX', () => {
  const none = { sixMonth: [], oneYear: [], threeYear: [], fiveYear: [], max: [], includesImport: false };
  const young = { ...none, oneMonth: [point(1)], threeMonth: [point(1), point(2), point(5), point(9)] };
  expect(getFirstPeriod(young)).toBe('3M');
  expect(getPoints(young, 'MAX')).toBe(young.threeMonth);
  expect(getPoints(young, '1Y')).toEqual([]);
  expect(getLabelsBySelectedData(young.threeMonth, '3M')).toEqual(['01 Jan 2026', '05 Jan 2026', '09 Jan 2026']);
  expect(getLabelsBySelectedData(young.threeMonth, '1Y')[0]).toBe('Jan 2026');
  expect(getLabelsBySelectedData(young.threeMonth.slice(2), '3M')).toEqual([]);
});
