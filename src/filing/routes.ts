import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { FilingRouteParams } from './FilingApp';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.FILING_ROUTE]: FilingRouteParams;
  }
}

export const routes: RouteRow[] = [{ name: RouteNames.FILING_ROUTE, screen: () => import('./FilingApp') }];
