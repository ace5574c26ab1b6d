import type { NoParams, RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.MUTUAL_FUNDS_CATEGORY_ROUTE]: NoParams;
  }
}

/** The screen of a route without `title` draws its own header. */
export const routes = {
  [R.MUTUAL_FUNDS_CATEGORY_ROUTE]: {
    reportedAs: 'MutualFundsCategoriesScreen',
    screen: () => import('./MutualFundsHomeScreen'),
  },
} satisfies RouteRows;
