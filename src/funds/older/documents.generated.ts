// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, queryHook } from '@/api/hooks';
import * as documents from './documents';

/**
 * The cast changes only the compile-time type; at run time this is the very object that
 * `./documents` exports. Nothing here compares the type with the selected fields, so when the
 * fragment's text changes, codegen has to run again or callers will compile against the old shape.
 */
export const MfMetadataFieldsFragmentDoc = documents.MFMetadataFields as TypedDocumentNode<MfMetadataFieldsFragment>;

/**
 * The two type arguments carry the result and the variables, so code that accepts a
 * `TypedDocumentNode` can infer both from the document alone, without type arguments at the call.
 */
export const GetMfMetadataDocument = documents.GetMFMetadata as TypedDocumentNode<GetMfMetadataQuery, GetMfMetadataQueryVariables>;
/**
 * The factory runs once, when the module loads, and not on each render. The document constant must
 * therefore stand above this line, since a `const` cannot be read before it is initialised.
 */
export const useGetMfMetadataQuery = queryHook(GetMfMetadataDocument);
/**
 * Both hooks take the same document object, so an edit to the query reaches the two of them
 * together.
 */
export const useGetMfMetadataLazyQuery = lazyQueryHook(GetMfMetadataDocument);

/**
 * The export here is spelled `Mf` while the constant in `./documents` is spelled `MF`. A
 * case-sensitive search for one spelling misses the other.
 */
export const MfRecommendationsFieldsFragmentDoc = documents.MFRecommendationsFields as TypedDocumentNode<MfRecommendationsFieldsFragment>;

export const GetMfRecommendationsDocument = documents.GetMFRecommendations as TypedDocumentNode<GetMfRecommendationsQuery, GetMfRecommendationsQueryVariables>;
export const useGetMfRecommendationsQuery = queryHook(GetMfRecommendationsDocument);
export const useGetMfRecommendationsLazyQuery = lazyQueryHook(GetMfRecommendationsDocument);

export const InsightsFieldsFragmentDoc = documents.InsightsFields as TypedDocumentNode<InsightsFieldsFragment>;

/**
 * The variables type of this query names its argument `isin`, unlike the other fund queries here,
 * which call it `fundId`.
 */
export const GetInsightsDocument = documents.GetInsights as TypedDocumentNode<GetInsightsQuery, GetInsightsQueryVariables>;
export const useGetInsightsQuery = queryHook(GetInsightsDocument);
export const useGetInsightsLazyQuery = lazyQueryHook(GetInsightsDocument);

/**
 * This query selects its fields inline and spreads no fragment, so there is no fragment document
 * or fragment type to import for its result.
 */
export const GetHistoricalPerformanceDocument = documents.GetHistoricalPerformance as TypedDocumentNode<GetHistoricalPerformanceQuery, GetHistoricalPerformanceQueryVariables>;
export const useGetHistoricalPerformanceQuery = queryHook(GetHistoricalPerformanceDocument);
export const useGetHistoricalPerformanceLazyQuery = lazyQueryHook(GetHistoricalPerformanceDocument);

/**
 * The result has the same inner shape as that of `GetHistoricalPerformance`, but it arrives under
 * the key `historicalPerformanceForPacks`.
 */
export const GetHistoricalPerformanceForPacksDocument = documents.GetHistoricalPerformanceForPacks as TypedDocumentNode<GetHistoricalPerformanceForPacksQuery, GetHistoricalPerformanceForPacksQueryVariables>;
export const useGetHistoricalPerformanceForPacksQuery = queryHook(GetHistoricalPerformanceForPacksDocument);
export const useGetHistoricalPerformanceForPacksLazyQuery = lazyQueryHook(GetHistoricalPerformanceForPacksDocument);

/**
 * The query below already includes this fragment's text, so running that query does not need this
 * export. It is of use where the fragment is handled by itself, such as in reads from the cache.
 */
export const MfHistoricalPerformanceFieldsFragmentDoc = documents.MFHistoricalPerformanceFields as TypedDocumentNode<MfHistoricalPerformanceFieldsFragment>;

export const GetMfHistoricalPerformanceDocument = documents.GetMFHistoricalPerformance as TypedDocumentNode<GetMfHistoricalPerformanceQuery, GetMfHistoricalPerformanceQueryVariables>;
export const useGetMfHistoricalPerformanceQuery = queryHook(GetMfHistoricalPerformanceDocument);
export const useGetMfHistoricalPerformanceLazyQuery = lazyQueryHook(GetMfHistoricalPerformanceDocument);

/**
 * The word order differs between the pair: the fragment says `DashboardPortfolio`, the query after
 * it says `PortfolioDashboard`. Both must be imported exactly as they are spelled.
 */
export const GetSimilarFundsForDashboardPortfolioFundDetailPageFieldsFragmentDoc = documents.GetSimilarFundsForDashboardPortfolioFundDetailPageFields as TypedDocumentNode<GetSimilarFundsForDashboardPortfolioFundDetailPageFieldsFragment>;

export const GetSimilarFundsForPortfolioDashboardFundDetailPageDocument = documents.GetSimilarFundsForPortfolioDashboardFundDetailPage as TypedDocumentNode<GetSimilarFundsForPortfolioDashboardFundDetailPageQuery, GetSimilarFundsForPortfolioDashboardFundDetailPageQueryVariables>;
export const useGetSimilarFundsForPortfolioDashboardFundDetailPageQuery = queryHook(GetSimilarFundsForPortfolioDashboardFundDetailPageDocument);
export const useGetSimilarFundsForPortfolioDashboardFundDetailPageLazyQuery = lazyQueryHook(GetSimilarFundsForPortfolioDashboardFundDetailPageDocument);

export const GetRandomQuoteDocument = documents.GetRandomQuote as TypedDocumentNode<GetRandomQuoteQuery, GetRandomQuoteQueryVariables>;
export const useGetRandomQuoteQuery = queryHook(GetRandomQuoteDocument);
export const useGetRandomQuoteLazyQuery = lazyQueryHook(GetRandomQuoteDocument);

/**
 * Each nested object may be null by itself, so readers need optional chaining at each of them.
 * `holdings`, `sectoralData` and `fundManagers` are the exceptions: they are lists that may be
 * empty but not null. `isin` and `fundLegalName` are certain only once `schemaMaster` is present.
 * `returnsList` takes the type of its argument from the `returns` member, so a change in that
 * selection reaches it too.
 */
export type MfMetadataFieldsFragment = { __typename?: 'MFMetadata', schemaMaster?: { __typename?: 'SchemeMaster', isin: string, fundLegalName: string, categoryName?: string | null, launchDate?: string | null, investmentObjective?: string | null, aum?: number | null, exitLoad?: Array<{ __typename?: 'SchemeExitLoad', BreakpointUnit?: string | null, HighBreakpoint?: number | null, Value?: number | null }> | null } | null, returns?: { __typename?: 'SchemeReturns', return10yr?: number | null, return5yr?: number | null, return3yr?: number | null, return1yr?: number | null, return6mth?: number | null, categoryCode?: string | null } | null, latestNav?: { __typename?: 'SchemeNav', navChange?: number | null, dayEndNav?: number | null, dayEndDate?: string | null } | null, riskRatio?: { __typename?: 'RiskRatio', riskLevel?: string | null } | null, holdings: Array<{ __typename?: 'FundHolding', name?: string | null, weighting?: number | null }>, sectoralData: Array<{ __typename?: 'FundWeight', type?: string | null, weightage?: number | null }>, fundManagers: Array<{ __typename?: 'SchemeManager', name: string }>, amcBasic?: { __typename?: 'AmcBasic', firmName: string } | null, aboutData?: { __typename?: 'AboutData', fundLogoUrl?: string | null, managerLogoUrl?: string | null, numFundsUnderAmc?: number | null } | null };

export type GetMfMetadataQueryVariables = Types.Exact<{
  /**
   * Required and not nullable, in line with `$fundId: String!`. A caller whose id is still unknown
   * has to hold the query back and cannot pass undefined.
   */
  fundId: Types.Scalars['String']['input'];
}>;


/**
 * The fragment's fields are written out again here, not referenced by name. As TypeScript compares
 * structure, `mfMetadata` can still be passed where `MfMetadataFieldsFragment` is expected, once
 * null is ruled out.
 */
export type GetMfMetadataQuery = { __typename?: 'Query', mfMetadata?: { __typename?: 'MFMetadata', schemaMaster?: { __typename?: 'SchemeMaster', isin: string, fundLegalName: string, categoryName?: string | null, launchDate?: string | null, investmentObjective?: string | null, aum?: number | null, exitLoad?: Array<{ __typename?: 'SchemeExitLoad', BreakpointUnit?: string | null, HighBreakpoint?: number | null, Value?: number | null }> | null } | null, returns?: { __typename?: 'SchemeReturns', return10yr?: number | null, return5yr?: number | null, return3yr?: number | null, return1yr?: number | null, return6mth?: number | null, categoryCode?: string | null } | null, latestNav?: { __typename?: 'SchemeNav', navChange?: number | null, dayEndNav?: number | null, dayEndDate?: string | null } | null, riskRatio?: { __typename?: 'RiskRatio', riskLevel?: string | null } | null, holdings: Array<{ __typename?: 'FundHolding', name?: string | null, weighting?: number | null }>, sectoralData: Array<{ __typename?: 'FundWeight', type?: string | null, weightage?: number | null }>, fundManagers: Array<{ __typename?: 'SchemeManager', name: string }>, amcBasic?: { __typename?: 'AmcBasic', firmName: string } | null, aboutData?: { __typename?: 'AboutData', fundLogoUrl?: string | null, managerLogoUrl?: string | null, numFundsUnderAmc?: number | null } | null } | null };

/**
 * `returns` has no `return1yr` here. Since that field is optional in the metadata type, this
 * object is still accepted by `returnsList`, which then leaves the year out: five years at 12 and
 * three at 10 give two entries, for 5 and 3, and no error.
 */
export type MfRecommendationsFieldsFragment = { __typename?: 'MFRecommendations', fundLegalName: string, logoImgUrl?: string | null, minAmount?: number | null, minSipAmount?: number | null, morningStarRating?: string | null, productId?: number | null, category?: string | null, subCategory?: string | null, returns?: { __typename?: 'SchemeReturns', return10yr?: number | null, return5yr?: number | null, return3yr?: number | null, return6mth?: number | null } | null };

export type GetMfRecommendationsQueryVariables = Types.Exact<{
  fundId: Types.Scalars['String']['input'];
}>;


/**
 * Neither the list nor its items can be null, so "no recommendations" is an empty list, and the
 * result can be mapped as soon as the data is there.
 */
export type GetMfRecommendationsQuery = { __typename?: 'Query', mfRecommendations: Array<{ __typename?: 'MFRecommendations', fundLegalName: string, logoImgUrl?: string | null, minAmount?: number | null, minSipAmount?: number | null, morningStarRating?: string | null, productId?: number | null, category?: string | null, subCategory?: string | null, returns?: { __typename?: 'SchemeReturns', return10yr?: number | null, return5yr?: number | null, return3yr?: number | null, return6mth?: number | null } | null }> };

/**
 * `ratingType` and `rating` are not nullable, which is what lets these objects go straight into
 * `getHighestRating`. `fundType` may be null and is not used there.
 */
export type InsightsFieldsFragment = { __typename?: 'Insights', fundType?: string | null, ratingType: string, rating: number, fundText: string };

export type GetInsightsQueryVariables = Types.Exact<{
  isin: Types.Scalars['String']['input'];
}>;


/**
 * The list itself may be null, while `getHighestRating` needs an array. Falling back to an empty
 * list gives undefined as the highlight.
 */
export type GetInsightsQuery = { __typename?: 'Query', insights?: Array<{ __typename?: 'Insights', fundType?: string | null, ratingType: string, rating: number, fundText: string }> | null };

export type GetHistoricalPerformanceQueryVariables = Types.Exact<{
  fundId: Types.Scalars['String']['input'];
  /**
   * Both dates are plain strings, so the compiler checks neither their format nor that the start
   * comes before the end.
   */
  startDate: Types.Scalars['String']['input'];
  endDate: Types.Scalars['String']['input'];
}>;


/**
 * Once `historicalPerformance` is present, both curves are too, though either may be empty. `x` is
 * a string and `y` a number, so a numeric axis needs `x` converted first.
 */
export type GetHistoricalPerformanceQuery = { __typename?: 'Query', historicalPerformance?: { __typename?: 'PerformanceData', all: Array<{ __typename?: 'ChartPoint', x: string, y: number }>, year: Array<{ __typename?: 'ChartPoint', x: string, y: number }> } | null };

export type GetHistoricalPerformanceForPacksQueryVariables = Types.Exact<{
  startDate: Types.Scalars['String']['input'];
  endDate: Types.Scalars['String']['input'];
  /**
   * Takes a list, a single string, null or nothing at all. GraphQL reads a single value given for
   * a list as a list of one, so 'A' counts as ['A']. The items may be null as well, because the
   * query declares `[String]` and not `[String!]`.
   */
  listOfFunds?: Types.InputMaybe<Array<Types.InputMaybe<Types.Scalars['String']['input']>> | Types.InputMaybe<Types.Scalars['String']['input']>>;
}>;


/**
 * The value has the same structure as the one for a single fund, so one chart function can take
 * both.
 */
export type GetHistoricalPerformanceForPacksQuery = { __typename?: 'Query', historicalPerformanceForPacks?: { __typename?: 'PerformanceData', all: Array<{ __typename?: 'ChartPoint', x: string, y: number }>, year: Array<{ __typename?: 'ChartPoint', x: string, y: number }> } | null };

/**
 * No field is nullable, so each record has a value and a date. By default Apollo's cache
 * identifies an object by `__typename` and `id`, and records that share an `id` are merged into
 * one.
 */
export type MfHistoricalPerformanceFieldsFragment = { __typename?: 'MFHistoricalPerformance', id: string, isin: string, nav: number, date: string };

export type GetMfHistoricalPerformanceQueryVariables = Types.Exact<{
  fundId: Types.Scalars['String']['input'];
  startDate: Types.Scalars['String']['input'];
  endDate: Types.Scalars['String']['input'];
}>;


/**
 * Null and an empty list are both possible here, and a caller that draws a chart has to cope with
 * either.
 */
export type GetMfHistoricalPerformanceQuery = { __typename?: 'Query', mfHistoricalPerformance?: Array<{ __typename?: 'MFHistoricalPerformance', id: string, isin: string, nav: number, date: string }> | null };

/**
 * There are two levels of `isinCode`: the outer one belongs to the entry, the inner one to each
 * fund in its list. `returnKey` and `returnValue` are nullable separately, so having one does not
 * prove the other.
 */
export type GetSimilarFundsForDashboardPortfolioFundDetailPageFieldsFragment = { __typename?: 'SimilarFundsForPortfolioDashboardFundDetailPageResponseInfo', isinCode: string, funds: Array<{ __typename?: 'SimilarPortfolioFund', isinCode: string, productId?: number | null, fundName?: string | null, imageUrl?: string | null, minLumsumAmount?: number | null, minSipAmount?: number | null, returnKey?: string | null, returnValue?: number | null, rating?: number | null }> };

export type GetSimilarFundsForPortfolioDashboardFundDetailPageQueryVariables = Types.Exact<{
  /**
   * Both variables are optional, so the types also allow the query to run without variables.
   */
  isinCodesForSimilarFunds?: Types.InputMaybe<Array<Types.InputMaybe<Types.Scalars['String']['input']>> | Types.InputMaybe<Types.Scalars['String']['input']>>;
  userInvestedIsinCodes?: Types.InputMaybe<Array<Types.InputMaybe<Types.Scalars['String']['input']>> | Types.InputMaybe<Types.Scalars['String']['input']>>;
}>;


/**
 * Only the response object can be null; below it, both lists are certain. `fundsForIsisns` has to
 * be written this way, since the key in the data follows the field name in the query.
 */
export type GetSimilarFundsForPortfolioDashboardFundDetailPageQuery = { __typename?: 'Query', getSimilarFundsForDashboardPortfolioFundDetailPage?: { __typename?: 'SimilarFundsForPortfolioDashboardFundDetailPageResponse', fundsForIsisns: Array<{ __typename?: 'SimilarFundsForPortfolioDashboardFundDetailPageResponseInfo', isinCode: string, funds: Array<{ __typename?: 'SimilarPortfolioFund', isinCode: string, productId?: number | null, fundName?: string | null, imageUrl?: string | null, minLumsumAmount?: number | null, minSipAmount?: number | null, returnKey?: string | null, returnValue?: number | null, rating?: number | null }> }> } | null };

/**
 * With `never` as the type of each property, an object with any variable in it does not compile.
 */
export type GetRandomQuoteQueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * In spite of its plural name, `getRandomQuotes` yields one object or null, not a list.
 * `quoteType` uses the shared schema type, which is imported as a type only and so adds nothing at
 * run time.
 */
export type GetRandomQuoteQuery = { __typename?: 'Query', getRandomQuotes?: { __typename?: 'RandomQuote', author?: string | null, text?: string | null, quoteType?: Types.QuoteType | null } | null };
