import type { RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { FilingRouteParams } from './FilingApp';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.FILING_ROUTE]: FilingRouteParams;
  }
}

export const routes = {
  [R.FILING_ROUTE]: { reportedAs: 'Filing', screen: () => import('./FilingApp') },
} satisfies RouteRows;
