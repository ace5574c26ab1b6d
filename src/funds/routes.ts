import type { FundPageParams } from '@/app/destinations/openers';
import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { FundComparatorParams } from './compare/FundComparator';
import type { DividendHistoryParams } from './dividends/DividendHistoryScreen';
import type { SocialLabelsParams } from './experts/SocialLabels';
import type { FundListParams } from './FundListScreen';
import type { CollectionsFundsListingParams } from './lists/CollectionsFundsListingScreen';
import type { MfCategoryListingParams } from './lists/MfCategoryListingScreen';
import type { TopPerformingFundsParams } from './lists/TopPerformingFundsScreen';
import type { TrendingFundsListingParams } from './lists/TrendListingScreen';
import type { RecommendationLoaderParams } from './questions/RecommendationLoaderScreen';
import type { AdvancedSearchFiltersParams } from './search/AdvancedSearchFiltersScreen';
import type { SearchRouteParams } from './search/searchParams';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.EXPLORE_ROUTE]: NoParams;
    [RouteNames.EXPERTS_CURATE]: NoParams;
    [RouteNames.FUNDLIST_ROUTE]: FundListParams;
    [RouteNames.NEW_FUND_ROUTE]: FundPageParams;
    [RouteNames.FUND_ROUTE]: FundPageParams;
    [RouteNames.COLLECTIONS_FUNDS_LISTING_SCREEN]: CollectionsFundsListingParams;
    [RouteNames.MF_CATEGORY_LISTING_SCREEN]: MfCategoryListingParams;
    [RouteNames.TOP_PERFORMING_FUNDS_SCREEN]: TopPerformingFundsParams;
    [RouteNames.TRENDING_FUNDS_LISTING_SCREEN]: TrendingFundsListingParams;
    [RouteNames.COLLECTIONS_SCREEN]: NoParams;
    [RouteNames.NFO_LISTING_SCREEN]: NoParams;
    [RouteNames.SOCIAL_LABELS_ROUTE]: SocialLabelsParams;
    [RouteNames.QUESTIONARE_SCREEN_ROUTE]: NoParams;
    [RouteNames.RECOMMENDATION_LOADER_SCREEN]: RecommendationLoaderParams;
    [RouteNames.DIVIDEND_DETAILS_SCREEN]: DividendHistoryParams;
    [RouteNames.SAVED_FUNDS_ROUTE]: NoParams;
    [RouteNames.WATCHLIST_ROUTE]: NoParams;
    [RouteNames.FUND_COMPARE_ROUTE]: FundComparatorParams;
    [RouteNames.SEARCH_ROUTE]: SearchRouteParams;
    [RouteNames.ADVANCED_SEARCH_FILTERS_SCREEN]: AdvancedSearchFiltersParams;
  }
}

/** The screen of a route without `title` draws its own header. */
export const routes: RouteRow[] = [
  { name: RouteNames.EXPLORE_ROUTE, screen: () => import('./ExploreFunds') },
  { name: RouteNames.EXPERTS_CURATE, screen: () => import('./ExpertsCurate'), title: 'Plan curation' },
  { name: RouteNames.FUNDLIST_ROUTE, screen: () => import('./FundListScreen') },
  { name: RouteNames.NEW_FUND_ROUTE, screen: () => import('./page/NewFundScreen') },
  {
    name: RouteNames.COLLECTIONS_FUNDS_LISTING_SCREEN,
    screen: () => import('./lists/CollectionsFundsListingScreen'),
  },
  { name: RouteNames.MF_CATEGORY_LISTING_SCREEN, screen: () => import('./lists/MfCategoryListingScreen') },
  { name: RouteNames.TOP_PERFORMING_FUNDS_SCREEN, screen: () => import('./lists/TopPerformingFundsScreen') },
  { name: RouteNames.TRENDING_FUNDS_LISTING_SCREEN, screen: () => import('./lists/TrendListingScreen') },
  { name: RouteNames.COLLECTIONS_SCREEN, screen: () => import('./lists/CollectionsScreen') },
  { name: RouteNames.NFO_LISTING_SCREEN, screen: () => import('./lists/NfoListingScreen') },
  { name: RouteNames.SOCIAL_LABELS_ROUTE, screen: () => import('./experts/SocialLabels') },
  { name: RouteNames.QUESTIONARE_SCREEN_ROUTE, screen: () => import('./questions/QuestionareScreen') },
  {
    name: RouteNames.RECOMMENDATION_LOADER_SCREEN,
    screen: () => import('./questions/RecommendationLoaderScreen'),
    hasNoHeader: true,
  },
  { name: RouteNames.DIVIDEND_DETAILS_SCREEN, screen: () => import('./dividends/DividendHistoryScreen') },
  { name: RouteNames.FUND_ROUTE, screen: () => import('./older/FundScreen') },
  { name: RouteNames.SAVED_FUNDS_ROUTE, screen: () => import('./SavedFunds'), title: 'Saved funds' },
  { name: RouteNames.WATCHLIST_ROUTE, screen: () => import('./watchlist/Watchlist') },
  { name: RouteNames.FUND_COMPARE_ROUTE, screen: () => import('./compare/FundComparator') },
  { name: RouteNames.SEARCH_ROUTE, screen: () => import('./search/SearchFunds') },
  { name: RouteNames.ADVANCED_SEARCH_FILTERS_SCREEN, screen: () => import('./search/AdvancedSearchFiltersScreen') },
];
