import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';

export const routes: RouteRow[] = [{ name: RouteNames.FILING_ROUTE, screen: () => import('./FilingApp') }];
