import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';

export interface PackRouteParams {
  packId?: string | number | null;
  /** Name and description stand there until the pack has loaded. */
  packName?: string | null;
  description?: string | null;
  /** Some callers have the plan at hand; the page loads its own. */
  pack?: unknown;
}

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
