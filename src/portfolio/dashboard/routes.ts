import type { FolioRows, NoParams } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { DividendInvestmentsParams } from './dividends/DividendInvestmentScreen';
import type { UserDividendDetailsParams } from './dividends/UserDividendDetailsScreen';
import type { PortfolioDashboardMyInvestmentsParams } from './investments/PortfolioDashboardMyInvestmentsScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.DASHBOARD_ROUTE]: NoParams;
    [R.PORTFOLIO_DASHBOARD_ANALYSIS]: NoParams;
    [R.PORTFOLIO_DASHBOARD_MY_INVESTMENTS]: PortfolioDashboardMyInvestmentsParams;
    [R.DIVIDEND_INVESTMENTS_SCREEN]: DividendInvestmentsParams;
    [R.USER_DIVIDEND_DETAILS_SCREEN]: UserDividendDetailsParams;
  }
}

export const routes = {
  // Only the server leads here. The dashboard that users see is the tab, `DashboardTab`.
  [R.DASHBOARD_ROUTE]: { reportedAs: 'Dashboard', screen: () => import('./DashboardScreenV2'), folioType: 'real' },
  [R.PORTFOLIO_DASHBOARD_ANALYSIS]: {
    reportedAs: 'PortfolioDashboardAnalysisScreen',
    screen: () => import('./analysis/DashboardTabPortfolioAnalysisInfoScreen'),
    folioType: 'real',
  },
  [R.PORTFOLIO_DASHBOARD_MY_INVESTMENTS]: {
    reportedAs: 'PortfolioDashboardMyInvestmentsScreen',
    screen: () => import('./investments/PortfolioDashboardMyInvestmentsScreen'),
    folioType: 'real',
  },
  [R.DIVIDEND_INVESTMENTS_SCREEN]: {
    reportedAs: 'DividendInvestmentsScreen',
    screen: () => import('./dividends/DividendInvestmentScreen'),
    folioType: 'real',
  },
  [R.USER_DIVIDEND_DETAILS_SCREEN]: {
    reportedAs: 'UserDividendDetailsScreen',
    screen: () => import('./dividends/UserDividendDetailsScreen'),
    folioType: 'real',
  },
} satisfies FolioRows<'real'>;
