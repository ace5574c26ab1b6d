import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { PortfolioDashboardAnalysisParams } from './analysis/DashboardTabPortfolioAnalysisInfoScreen';
import type { DividendInvestmentsParams } from './dividends/DividendInvestmentScreen';
import type { UserDividendDetailsParams } from './dividends/UserDividendDetailsScreen';
import type { PortfolioDashboardMyInvestmentsParams } from './investments/PortfolioDashboardMyInvestmentsScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.DASHBOARD_ROUTE]: NoParams;
    [RouteNames.PORTFOLIO_DASHBOARD_ANALYSIS]: PortfolioDashboardAnalysisParams;
    [RouteNames.PORTFOLIO_DASHBOARD_MY_INVESTMENTS]: PortfolioDashboardMyInvestmentsParams;
    [RouteNames.DIVIDEND_INVESTMENTS_SCREEN]: DividendInvestmentsParams;
    [RouteNames.USER_DIVIDEND_DETAILS_SCREEN]: UserDividendDetailsParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.DASHBOARD_ROUTE, screen: () => import('./DashboardScreenV2') },
  {
    name: RouteNames.PORTFOLIO_DASHBOARD_ANALYSIS,
    screen: () => import('./analysis/DashboardTabPortfolioAnalysisInfoScreen'),
  },
  {
    name: RouteNames.PORTFOLIO_DASHBOARD_MY_INVESTMENTS,
    screen: () => import('./investments/PortfolioDashboardMyInvestmentsScreen'),
  },
  { name: RouteNames.DIVIDEND_INVESTMENTS_SCREEN, screen: () => import('./dividends/DividendInvestmentScreen') },
  { name: RouteNames.USER_DIVIDEND_DETAILS_SCREEN, screen: () => import('./dividends/UserDividendDetailsScreen') },
];
