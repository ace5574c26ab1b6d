import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.MUTUAL_FUNDS_CATEGORY_ROUTE]: NoParams;
  }
}

/** The screen of a route without `title` draws its own header. */
export const routes: RouteRow[] = [
  { name: RouteNames.MUTUAL_FUNDS_CATEGORY_ROUTE, screen: () => import('./MutualFundsHomeScreen') },
];
