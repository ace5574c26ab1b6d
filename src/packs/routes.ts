import type { NoParams, RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { PackRouteParams } from './packParams';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.PACK_ROUTE]: PackRouteParams;
    [R.PACKS_LIST_ROUTE]: NoParams;
  }
}

/** Every screen draws its own header. */
export const routes = {
  [R.PACK_ROUTE]: { reportedAs: 'PackScreen', screen: () => import('./PackScreen') },
  [R.PACKS_LIST_ROUTE]: { reportedAs: 'PackListScreen', screen: () => import('./PacksListScreen') },
} satisfies RouteRows;
