import type { NoParams, RouteRow } from '@/app/navigation/types';
import type { FundPageParams } from '@/app/openers';
import { RouteNames } from '@/names/routes';
import type { FundComparatorParams } from './compare/FundComparator';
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
    [RouteNames.WATCHLIST_ROUTE]: NoParams;
    [RouteNames.FUND_COMPARE_ROUTE]: FundComparatorParams;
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
  { name: RouteNames.WATCHLIST_ROUTE, screen: () => import('./watchlist/Watchlist') },
  { name: RouteNames.FUND_COMPARE_ROUTE, screen: () => import('./compare/FundComparator') },
  { name: RouteNames.SEARCH_ROUTE, screen: () => import('./search/SearchFunds') },
  { name: RouteNames.ADVANCED_SEARCH_FILTERS_SCREEN, screen: () => import('./search/AdvancedSearchFiltersScreen') },
];
