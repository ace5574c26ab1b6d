import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { DashboardInvestmentDetailsV3Params } from './InvestmentDetailsScreenV3';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.DASHBOARD_INVESTMENT_DETAILS_V3]: DashboardInvestmentDetailsV3Params;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.DASHBOARD_INVESTMENT_DETAILS_V3, screen: () => import('./InvestmentDetailsScreenV3') },
];
