import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { DashboardInvestmentDetailsV3Params } from './InvestmentDetailsScreenV3';
import type { DashboardInvestmentPastFundTransactionsParams } from './InvestmentPastFundTransactionsScreen';
import type { DashboardInvestmentDetailsParams } from './older/InvestmentDetails';
import type { DashboardInvestmentDetailsV2Params } from './older/InvestmentDetailsv2';
import type { DashboardSipDetailsParams } from './older/SipDetailsScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.DASHBOARD_INVESTMENT_DETAILS_V3]: DashboardInvestmentDetailsV3Params;
    [RouteNames.DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS]: DashboardInvestmentPastFundTransactionsParams;
    [RouteNames.DASHBOARD_INVESTMENT_DETAILS_ROUTE]: DashboardInvestmentDetailsParams;
    [RouteNames.DASHBOARD_INVESTMENT_DETAILS_V2_ROUTE]: DashboardInvestmentDetailsV2Params;
    [RouteNames.DASHBOARD_SIP_DETAILS_ROUTE]: DashboardSipDetailsParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.DASHBOARD_INVESTMENT_DETAILS_V3, screen: () => import('./InvestmentDetailsScreenV3') },
  {
    name: RouteNames.DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS,
    screen: () => import('./InvestmentPastFundTransactionsScreen'),
  },
  { name: RouteNames.DASHBOARD_INVESTMENT_DETAILS_ROUTE, screen: () => import('./older/InvestmentDetails') },
  { name: RouteNames.DASHBOARD_INVESTMENT_DETAILS_V2_ROUTE, screen: () => import('./older/InvestmentDetailsv2') },
  { name: RouteNames.DASHBOARD_SIP_DETAILS_ROUTE, screen: () => import('./older/SipDetailsScreen') },
];
