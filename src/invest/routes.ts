import type { RouteRow } from '@/app/navigation/types';
import type { FundInvestmentDetailsParams } from '@/app/openers';
import { RouteNames } from '@/names/routes';
import type { OrderPlacedParams } from './OrderSuccess';
import type { PaymentsRouteParams } from './openPayment';
import type { PaymentErrorParams } from './payment/PaymentErrorScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.FUND_INVESTMENT_DETAILS_SCREEN]: FundInvestmentDetailsParams;
    [RouteNames.ORDER_PLACED_ROUTE]: OrderPlacedParams;
    [RouteNames.PAYMENTS_ROUTE]: PaymentsRouteParams;
    [RouteNames.PAYMENTS_ERROR_ROUTE]: PaymentErrorParams;
  }
}

/** Every screen draws its own header. */
export const routes: RouteRow[] = [
  { name: RouteNames.FUND_INVESTMENT_DETAILS_SCREEN, screen: () => import('./FundInvestmentDetailsScreen') },
  { name: RouteNames.ORDER_PLACED_ROUTE, screen: () => import('./OrderSuccess') },
  { name: RouteNames.PAYMENTS_ROUTE, screen: () => import('./payment/PaymentScreen') },
  { name: RouteNames.PAYMENTS_ERROR_ROUTE, screen: () => import('./payment/PaymentErrorScreen') },
];
