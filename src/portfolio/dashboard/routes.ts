import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';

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
