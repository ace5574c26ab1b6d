import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import { routes as holdings } from './holdings/routes';
import type { VirtualPortfolioLandingParams } from './VirtualPortfolioLandingScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.VIRTUAL_PORTFOLIO_LANDING_ROUTE]: VirtualPortfolioLandingParams;
    [RouteNames.VIRTUAL_PORTFOLIO_FUND_SELECTION_ROUTE]: NoParams;
    [RouteNames.VIRTUAL_PORTFOLIO_ORDERS_ROUTE]: NoParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.VIRTUAL_PORTFOLIO_LANDING_ROUTE, screen: () => import('./VirtualPortfolioLandingScreen') },
  { name: RouteNames.VIRTUAL_PORTFOLIO_FUND_SELECTION_ROUTE, screen: () => import('./VirtualFolioFundsScreen') },
  { name: RouteNames.VIRTUAL_PORTFOLIO_ORDERS_ROUTE, screen: () => import('./VirtualFolioOrdersScreen') },
  ...holdings,
];
