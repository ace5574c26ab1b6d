import type { FundPageParams } from '@/app/destinations/openers';
import type { NoParams, RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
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
    [R.EXPLORE_ROUTE]: NoParams;
    [R.EXPERTS_CURATE]: NoParams;
    [R.FUNDLIST_ROUTE]: FundListParams;
    [R.NEW_FUND_ROUTE]: FundPageParams;
    [R.FUND_ROUTE]: FundPageParams;
    [R.COLLECTIONS_FUNDS_LISTING_SCREEN]: CollectionsFundsListingParams;
    [R.MF_CATEGORY_LISTING_SCREEN]: MfCategoryListingParams;
    [R.TOP_PERFORMING_FUNDS_SCREEN]: TopPerformingFundsParams;
    [R.TRENDING_FUNDS_LISTING_SCREEN]: TrendingFundsListingParams;
    [R.COLLECTIONS_SCREEN]: NoParams;
    [R.NFO_LISTING_SCREEN]: NoParams;
    [R.SOCIAL_LABELS_ROUTE]: SocialLabelsParams;
    [R.QUESTIONARE_SCREEN_ROUTE]: NoParams;
    [R.RECOMMENDATION_LOADER_SCREEN]: RecommendationLoaderParams;
    [R.DIVIDEND_DETAILS_SCREEN]: DividendHistoryParams;
    [R.SAVED_FUNDS_ROUTE]: NoParams;
    [R.WATCHLIST_ROUTE]: NoParams;
    [R.FUND_COMPARE_ROUTE]: FundComparatorParams;
    [R.SEARCH_ROUTE]: SearchRouteParams;
    [R.ADVANCED_SEARCH_FILTERS_SCREEN]: AdvancedSearchFiltersParams;
  }
}

/** The screen of a route without `title` draws its own header. */
export const routes = {
  // Only a link and the server lead here.
  [R.EXPLORE_ROUTE]: { reportedAs: 'InvestListing', screen: () => import('./ExploreFunds') },
  [R.FUNDLIST_ROUTE]: { reportedAs: 'FundList', screen: () => import('./FundListScreen') },
  [R.NEW_FUND_ROUTE]: { reportedAs: 'FundPage', screen: () => import('./page/NewFundScreen') },
  [R.COLLECTIONS_FUNDS_LISTING_SCREEN]: {
    reportedAs: 'FundList',
    screen: () => import('./lists/CollectionsFundsListingScreen'),
  },
  [R.MF_CATEGORY_LISTING_SCREEN]: { reportedAs: 'FundList', screen: () => import('./lists/MfCategoryListingScreen') },
  [R.TOP_PERFORMING_FUNDS_SCREEN]: { reportedAs: 'FundList', screen: () => import('./lists/TopPerformingFundsScreen') },
  [R.TRENDING_FUNDS_LISTING_SCREEN]: { reportedAs: 'FundList', screen: () => import('./lists/TrendListingScreen') },
  [R.COLLECTIONS_SCREEN]: { reportedAs: 'CollectionList', screen: () => import('./lists/CollectionsScreen') },
  [R.NFO_LISTING_SCREEN]: { reportedAs: 'NfoListingScreen', screen: () => import('./lists/NfoListingScreen') },
  [R.SOCIAL_LABELS_ROUTE]: { reportedAs: null, screen: () => import('./experts/SocialLabels') },
  [R.QUESTIONARE_SCREEN_ROUTE]: { reportedAs: null, screen: () => import('./questions/QuestionareScreen') },
  [R.RECOMMENDATION_LOADER_SCREEN]: {
    reportedAs: null,
    screen: () => import('./questions/RecommendationLoaderScreen'),
    hasNoHeader: true,
  },
  [R.DIVIDEND_DETAILS_SCREEN]: {
    reportedAs: 'DividendDetailsScreen',
    screen: () => import('./dividends/DividendHistoryScreen'),
  },
  [R.FUND_ROUTE]: { reportedAs: 'FundPage', screen: () => import('./older/FundScreen') },
  [R.WATCHLIST_ROUTE]: { reportedAs: 'WatchlistScreen', screen: () => import('./watchlist/Watchlist') },
  [R.FUND_COMPARE_ROUTE]: { reportedAs: 'FundCompareScreen', screen: () => import('./compare/FundComparator') },
  [R.SEARCH_ROUTE]: { reportedAs: 'SearchScreen', screen: () => import('./search/SearchFunds') },
  [R.ADVANCED_SEARCH_FILTERS_SCREEN]: {
    reportedAs: 'Filter Search',
    screen: () => import('./search/AdvancedSearchFiltersScreen'),
  },
  // Only the server leads to these.
  [R.EXPERTS_CURATE]: { reportedAs: 'ExpertCurate', screen: () => import('./ExpertsCurate'), title: 'Plan curation' },
  [R.SAVED_FUNDS_ROUTE]: { reportedAs: 'SavedFunds', screen: () => import('./SavedFunds'), title: 'Saved funds' },
} satisfies RouteRows;
