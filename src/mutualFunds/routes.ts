import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.MUTUAL_FUNDS_CATEGORY_ROUTE]: NoParams;
  }
}

/** A row without a title draws its header itself. */
export const routes: RouteRow[] = [
  { name: RouteNames.MUTUAL_FUNDS_CATEGORY_ROUTE, screen: () => import('./MutualFundsHomeScreen') },
];
