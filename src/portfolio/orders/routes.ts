import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { OrderTrackingParams } from './OrderTrackingScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.PORTFOLIO_DASHBOARD_MY_ORDERS]: NoParams;
    [RouteNames.ORDER_TRACKING_ROUTE]: OrderTrackingParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.PORTFOLIO_DASHBOARD_MY_ORDERS, screen: () => import('./PortfolioDashboardMyOrdersScreen') },
  { name: RouteNames.ORDER_TRACKING_ROUTE, screen: () => import('./OrderTrackingScreen') },
];
