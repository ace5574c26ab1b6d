import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';

/** A row without a title draws its header itself. */
export const routes: RouteRow[] = [
  { name: RouteNames.EXPLORE_ROUTE, screen: () => import('./ExploreFunds') },
  { name: RouteNames.EXPERTS_CURATE, screen: () => import('./ExpertsCurate'), title: 'Plan curation' },
  { name: RouteNames.FUNDLIST_ROUTE, screen: () => import('./FundListScreen') },
  { name: RouteNames.NEW_FUND_ROUTE, screen: () => import('./page/NewFundScreen') },
];
