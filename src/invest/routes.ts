import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';

/** Every screen draws its own header. */
export const routes: RouteRow[] = [
  { name: RouteNames.FUND_INVESTMENT_DETAILS_SCREEN, screen: () => import('./FundInvestmentDetailsScreen') },
  { name: RouteNames.ORDER_PLACED_ROUTE, screen: () => import('./OrderSuccess') },
  { name: RouteNames.PAYMENTS_ROUTE, screen: () => import('./payment/PaymentScreen') },
  { name: RouteNames.PAYMENTS_ERROR_ROUTE, screen: () => import('./payment/PaymentErrorScreen') },
];
