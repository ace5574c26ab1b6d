import type { FolioRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { DashboardInvestmentDetailsV3Params } from './InvestmentDetailsScreenV3';
import type { DashboardInvestmentPastFundTransactionsParams } from './InvestmentPastFundTransactionsScreen';
import type { DashboardInvestmentDetailsParams } from './older/InvestmentDetails';
import type { DashboardInvestmentDetailsV2Params } from './older/InvestmentDetailsv2';
import type { DashboardSipDetailsParams } from './older/SipDetailsScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.DASHBOARD_INVESTMENT_DETAILS_V3]: DashboardInvestmentDetailsV3Params;
    [R.DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS]: DashboardInvestmentPastFundTransactionsParams;
    [R.DASHBOARD_INVESTMENT_DETAILS_ROUTE]: DashboardInvestmentDetailsParams;
    [R.DASHBOARD_INVESTMENT_DETAILS_V2_ROUTE]: DashboardInvestmentDetailsV2Params;
    [R.DASHBOARD_SIP_DETAILS_ROUTE]: DashboardSipDetailsParams;
  }
}

export const routes = {
  [R.DASHBOARD_INVESTMENT_DETAILS_V3]: {
    reportedAs: 'DashboardInvestmentDeatils',
    screen: () => import('./InvestmentDetailsScreenV3'),
    folioType: 'real',
  },
  [R.DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS]: {
    reportedAs: 'Transactions',
    screen: () => import('./InvestmentPastFundTransactionsScreen'),
    folioType: 'real',
  },
  // Older versions. Only the server leads to them, and a link to the last one.
  [R.DASHBOARD_INVESTMENT_DETAILS_ROUTE]: {
    reportedAs: 'DashboardInvestmentDeatils',
    screen: () => import('./older/InvestmentDetails'),
    folioType: 'real',
  },
  [R.DASHBOARD_INVESTMENT_DETAILS_V2_ROUTE]: {
    reportedAs: 'DashboardInvestmentDetails',
    screen: () => import('./older/InvestmentDetailsv2'),
    folioType: 'real',
  },
  [R.DASHBOARD_SIP_DETAILS_ROUTE]: {
    reportedAs: 'DashboardSipDeatils',
    screen: () => import('./older/SipDetailsScreen'),
    folioType: 'real',
  },
} satisfies FolioRows<'real'>;
