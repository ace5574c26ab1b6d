import type { RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { CheckoutParams } from './Checkout';
import type { InvestmentDetailsParams } from './InvestmentDetailsScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.CHECKOUT_ROUTE]: CheckoutParams;
    [R.INVESTMENT_DETAILS_ROUTE]: InvestmentDetailsParams;
  }
}

/** Older ways to buy one fund. Only the server leads to them. */
export const routes = {
  [R.CHECKOUT_ROUTE]: { reportedAs: 'Checkout', screen: () => import('./Checkout'), hasNoHeader: true },
  [R.INVESTMENT_DETAILS_ROUTE]: {
    reportedAs: 'InvestmentDetails',
    screen: () => import('./InvestmentDetailsScreen'),
    title: 'Investment Details',
  },
} satisfies RouteRows;
