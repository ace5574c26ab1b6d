import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { PackRouteParams } from './packParams';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.PACK_ROUTE]: PackRouteParams;
    [RouteNames.PACKS_LIST_ROUTE]: NoParams;
  }
}

/** Every screen draws its own header. */
export const routes: RouteRow[] = [
  { name: RouteNames.PACK_ROUTE, screen: () => import('./PackScreen') },
  { name: RouteNames.PACKS_LIST_ROUTE, screen: () => import('./PacksListScreen') },
];
