import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { DashboardInvestmentDetailsV3Params } from './InvestmentDetailsScreenV3';
import type { DashboardInvestmentPastFundTransactionsParams } from './InvestmentPastFundTransactionsScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.DASHBOARD_INVESTMENT_DETAILS_V3]: DashboardInvestmentDetailsV3Params;
    [RouteNames.DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS]: DashboardInvestmentPastFundTransactionsParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.DASHBOARD_INVESTMENT_DETAILS_V3, screen: () => import('./InvestmentDetailsScreenV3') },
  {
    name: RouteNames.DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS,
    screen: () => import('./InvestmentPastFundTransactionsScreen'),
  },
];
