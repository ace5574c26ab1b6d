import { afterAll, beforeAll, expect, it } from 'vitest';
import { operationsOfTheApp, textOf } from './appOperations';
import { Clock } from './clock';
import { isoDay } from './days';
import { COLLECTIONS, TRENDS } from './funds/collections';
import { Market } from './funds/market';
import { type SandboxProcess, startSandbox } from './process';

let sandbox: SandboxProcess;

beforeAll(async () => {
  sandbox = await startSandbox();
});
afterAll(() => sandbox.stop());

const market = new Market(new Clock());
/** One fund of each kind. */
const funds = [
  ...new Map(
    market.funds.map((fund) => [
      [fund.subCategory, fund.plan, fund.mode, fund.offer !== null, fund.returnsKnown].join(),
      fund,
    ]),
  ).values(),
];
const isins = funds.map(({ isin }) => isin);
const ids = funds.map(({ id }) => ({ fundId: String(id) }));
const span = { startDate: '2020-01-01', endDate: isoDay(market.today()) };

it.each<[operation: string, variables: object[]]>([
  ['GetFundDetailAndExistingInvesetmentInfov2', ids],
  ['GetFundDetailAndExistingInvesetmentInfo', ids.slice(0, 3)],
  ['GetFundDetailForTheUser', ids],
  ['GetInvestmentProductFromIsinCode', isins.map((isinCode) => ({ isinCode }))],
  ['GetDividendsList', isins.map((isin) => ({ isin, ...span }))],
  ['GetMFMetadata', isins.map((fundId) => ({ fundId }))],
  ['GetMFRecommendations', isins.map((fundId) => ({ fundId }))],
  ['GetInsights', isins.map((isin) => ({ isin }))],
  ['getHistoricalPerformance', [{ fundId: isins[0], ...span }]],
  ['GetSimilarFundsForPortfolioDashboardFundDetailPage', [{ isinCodesForSimilarFunds: isins }]],
  ['GetNextSipDate', [{ day: '5', sipStartDate: '2026-03-10', productId: '6' }]],
  ['SearchInvestmentProducts', [{ request: { searchQuery: 'axis', hitsPerPage: 50 } }, {}]],
  ['getFundsForCategory', ['Equity', 'ELSS', 'Hybrid', 'Debt'].map((category) => ({ data: { category } }))],
  ['getTopPerformingFundsByCategory', [{ data: { category: 'Debt' } }]],
  ['getCollectionsFundsById', COLLECTIONS.map(({ id }) => ({ data: { id } }))],
  ['getTrendingFundsById', TRENDS.map(({ id }) => ({ data: { id } }))],
])(
  '%s gets a complete response',
  async (operation, variables) => {
    const text = textOf(operationsOfTheApp().find(({ name }) => name?.value === operation)!);
    for (const given of variables) {
      const { data, errors } = await sandbox.graphql(text, given);
      expect(errors, JSON.stringify(given)).toBeUndefined();
      expect(Object.values(data)).not.toContain(null);
    }
  },
  20_000,
);
