import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import { routes as earlier } from './earlier/routes';
import type { OrderPlacedParams } from './OrderSuccess';
import type { FundInvestmentDetailsParams } from './openInvestScreen';
import type { PaymentsRouteParams } from './openPayment';
import type { PacksFlowInvestmentDetailsParams } from './packs/PacksFlowInvestmentDetailsScreen';
import type { PacksFlowFundDistributionParams } from './packs/PacksFlowModifyFundDistributionScreen';
import type { PaymentErrorParams } from './payment/PaymentErrorScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.FUND_INVESTMENT_DETAILS_SCREEN]: FundInvestmentDetailsParams;
    [RouteNames.ORDER_PLACED_ROUTE]: OrderPlacedParams;
    [RouteNames.PACKS_FLOW_FUND_DISTRIBUTION_SCREEN]: PacksFlowFundDistributionParams;
    [RouteNames.PACKS_FLOW_INVESTMENT_DETAILS_SCREEN]: PacksFlowInvestmentDetailsParams;
    [RouteNames.PAYMENTS_ROUTE]: PaymentsRouteParams;
    [RouteNames.PAYMENTS_ERROR_ROUTE]: PaymentErrorParams;
  }
}

/** Every screen draws its own header. */
export const routes: RouteRow[] = [
  ...earlier,
  { name: RouteNames.FUND_INVESTMENT_DETAILS_SCREEN, screen: () => import('./FundInvestmentDetailsScreen') },
  { name: RouteNames.ORDER_PLACED_ROUTE, screen: () => import('./OrderSuccess'), hasNoHeader: true },
  {
    name: RouteNames.PACKS_FLOW_INVESTMENT_DETAILS_SCREEN,
    screen: () => import('./packs/PacksFlowInvestmentDetailsScreen'),
  },
  {
    name: RouteNames.PACKS_FLOW_FUND_DISTRIBUTION_SCREEN,
    screen: () => import('./packs/PacksFlowModifyFundDistributionScreen'),
  },
  { name: RouteNames.PAYMENTS_ROUTE, screen: () => import('./payment/PaymentScreen') },
  { name: RouteNames.PAYMENTS_ERROR_ROUTE, screen: () => import('./payment/PaymentErrorScreen'), hasNoHeader: true },
];
