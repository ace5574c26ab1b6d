import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { PortfolioDashboardAnalysisParams } from './analysis/DashboardTabPortfolioAnalysisInfoScreen';
import type { PortfolioDashboardMyInvestmentsParams } from './investments/PortfolioDashboardMyInvestmentsScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.PORTFOLIO_DASHBOARD_ANALYSIS]: PortfolioDashboardAnalysisParams;
    [RouteNames.PORTFOLIO_DASHBOARD_MY_INVESTMENTS]: PortfolioDashboardMyInvestmentsParams;
  }
}

export const routes: RouteRow[] = [
  {
    name: RouteNames.PORTFOLIO_DASHBOARD_ANALYSIS,
    screen: () => import('./analysis/DashboardTabPortfolioAnalysisInfoScreen'),
  },
  {
    name: RouteNames.PORTFOLIO_DASHBOARD_MY_INVESTMENTS,
    screen: () => import('./investments/PortfolioDashboardMyInvestmentsScreen'),
  },
];
