import type { FolioRows, NoParams } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { OrderTrackingParams } from './OrderTrackingScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.PORTFOLIO_DASHBOARD_MY_ORDERS]: NoParams;
    [R.ORDER_TRACKING_ROUTE]: OrderTrackingParams;
  }
}

export const routes = {
  [R.PORTFOLIO_DASHBOARD_MY_ORDERS]: {
    reportedAs: 'PortfolioDashboardMyOrdersScreen',
    screen: () => import('./PortfolioDashboardMyOrdersScreen'),
    folioType: 'real',
  },
  [R.ORDER_TRACKING_ROUTE]: {
    reportedAs: 'OrderTrackingScreen',
    screen: () => import('./OrderTrackingScreen'),
    folioType: 'real',
  },
} satisfies FolioRows<'real'>;
