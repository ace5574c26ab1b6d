import type { NoParams, RouteRow } from '@/app/navigation/types';
import type { FundPageParams } from '@/app/openers';
import { RouteNames } from '@/names/routes';
import type { FundListParams } from './FundListScreen';
import type { AdvancedSearchFiltersParams } from './search/AdvancedSearchFiltersScreen';
import type { SearchRouteParams } from './search/SearchFunds';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.EXPLORE_ROUTE]: NoParams;
    [RouteNames.EXPERTS_CURATE]: NoParams;
    [RouteNames.FUNDLIST_ROUTE]: FundListParams;
    [RouteNames.NEW_FUND_ROUTE]: FundPageParams;
    [RouteNames.FUND_ROUTE]: FundPageParams;
    [RouteNames.SEARCH_ROUTE]: SearchRouteParams;
    [RouteNames.ADVANCED_SEARCH_FILTERS_SCREEN]: AdvancedSearchFiltersParams;
  }
}

/** A row without a title draws its header itself. */
export const routes: RouteRow[] = [
  { name: RouteNames.EXPLORE_ROUTE, screen: () => import('./ExploreFunds') },
  { name: RouteNames.EXPERTS_CURATE, screen: () => import('./ExpertsCurate'), title: 'Plan curation' },
  { name: RouteNames.FUNDLIST_ROUTE, screen: () => import('./FundListScreen') },
  { name: RouteNames.NEW_FUND_ROUTE, screen: () => import('./page/NewFundScreen') },
  { name: RouteNames.SEARCH_ROUTE, screen: () => import('./search/SearchFunds') },
  { name: RouteNames.ADVANCED_SEARCH_FILTERS_SCREEN, screen: () => import('./search/AdvancedSearchFiltersScreen') },
];
