import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { CheckoutParams } from './Checkout';
import type { InvestmentDetailsParams } from './InvestmentDetailsScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.CHECKOUT_ROUTE]: CheckoutParams;
    [RouteNames.INVESTMENT_DETAILS_ROUTE]: InvestmentDetailsParams;
  }
}

/** Earlier ways to buy one fund. Nothing in the app opens them any more. */
export const routes: RouteRow[] = [
  { name: RouteNames.CHECKOUT_ROUTE, screen: () => import('./Checkout'), hasNoHeader: true },
  {
    name: RouteNames.INVESTMENT_DETAILS_ROUTE,
    screen: () => import('./InvestmentDetailsScreen'),
    title: 'Investment Details',
  },
];
