import type { RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { OrderPlacedParams } from './OrderSuccess';
import { routes as older } from './older/routes';
import type { FundInvestmentDetailsParams } from './openInvestScreen';
import type { PaymentsRouteParams } from './openPayment';
import type { PacksFlowInvestmentDetailsParams } from './packs/PacksFlowInvestmentDetailsScreen';
import type { PacksFlowFundDistributionParams } from './packs/PacksFlowModifyFundDistributionScreen';
import type { PaymentErrorParams } from './payment/PaymentErrorScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.FUND_INVESTMENT_DETAILS_SCREEN]: FundInvestmentDetailsParams;
    [R.ORDER_PLACED_ROUTE]: OrderPlacedParams;
    [R.PACKS_FLOW_FUND_DISTRIBUTION_SCREEN]: PacksFlowFundDistributionParams;
    [R.PACKS_FLOW_INVESTMENT_DETAILS_SCREEN]: PacksFlowInvestmentDetailsParams;
    [R.PAYMENTS_ROUTE]: PaymentsRouteParams;
    [R.PAYMENTS_ERROR_ROUTE]: PaymentErrorParams;
  }
}

/** Every screen draws its own header. */
export const routes = {
  ...older,
  [R.FUND_INVESTMENT_DETAILS_SCREEN]: {
    reportedAs: 'InvestmentDetails',
    screen: () => import('./FundInvestmentDetailsScreen'),
  },
  [R.ORDER_PLACED_ROUTE]: {
    reportedAs: 'OrderPlacedScreen',
    screen: () => import('./OrderSuccess'),
    hasNoHeader: true,
  },
  [R.PACKS_FLOW_INVESTMENT_DETAILS_SCREEN]: {
    reportedAs: 'InvestmentDetails',
    screen: () => import('./packs/PacksFlowInvestmentDetailsScreen'),
  },
  [R.PACKS_FLOW_FUND_DISTRIBUTION_SCREEN]: {
    reportedAs: 'PackModificationScreen',
    screen: () => import('./packs/PacksFlowModifyFundDistributionScreen'),
  },
  [R.PAYMENTS_ROUTE]: { reportedAs: 'PaymentScreen', screen: () => import('./payment/PaymentScreen') },
  [R.PAYMENTS_ERROR_ROUTE]: {
    reportedAs: 'PaymentErrorScreen',
    screen: () => import('./payment/PaymentErrorScreen'),
    hasNoHeader: true,
  },
} satisfies RouteRows;
