// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, queryHook } from '@/api/hooks';
import * as documents from './documents';

export const SearchInvestmentProductsDocument = documents.SearchProductsQuery as TypedDocumentNode<SearchInvestmentProductsQuery, SearchInvestmentProductsQueryVariables>;
export const useSearchInvestmentProductsQuery = queryHook(SearchInvestmentProductsDocument);
export const useSearchInvestmentProductsLazyQuery = lazyQueryHook(SearchInvestmentProductsDocument);

export type SearchInvestmentProductsQueryVariables = Types.Exact<{
  request?: Types.InputMaybe<Types.SearchInvestmentProductsRequest>;
}>;


export type SearchInvestmentProductsQuery = { __typename?: 'Query', searchInvestmentProducts?: { __typename?: 'SearchInvestmentProductsResponse', currentPage?: number | null, totalPages?: number | null, products: Array<{ __typename?: 'InvestmentProducts', fundName: string, productId: number, planType?: Types.PlanType | null, imageUrl?: string | null, isinCode?: string | null, minAmount?: number | null, monthlyPrimeSipEnabled: boolean, weeklyPrimeSipEnabled: boolean, biWeeklyPrimeSipEnabled: boolean, minSipAmount?: number | null, minSubsequentAmount?: number | null, sipMultipleAmount?: number | null, lumpsumMultipleAmount?: number | null, purchaseMode?: Types.UseCase | null, maxSipAmount?: number | null, maxLumpsumAmount?: number | null, exitLoad?: number | null, category: string, subCategory: string, allowedSipDates: Array<number>, fundType?: string | null, alternateProductId?: number | null, morningStarRating?: string | null, currentNav?: number | null, enabled: boolean, sipEnabled: boolean, lumpSumEnabled: boolean, nfo?: boolean | null, socialApprovalLabels: Array<{ __typename?: 'SocialApprovalLabel', id: number, labelName: string, labelType?: string | null, priority: number, enabled: boolean, labelDescription?: string | null, icon?: Types.SocialLabelIcon | null }>, categoryFilter: Array<{ __typename?: 'CategoryFilter', categoryFilterKey: string, categoryFilterValue: string }>, fundMetaData?: { __typename?: 'FundMetaData', nav?: number | null, expenseRatio?: number | null, differenceInReturn?: number | null, exitLoad?: { __typename?: 'ExitLoad', days: number, percentage: number } | null, returns?: { __typename?: 'FundReturns', return1day?: number | null, return1wk?: number | null, return1mth?: number | null, return3mth?: number | null, return6m?: number | null, return1yr?: number | null, return3yr?: number | null, return5yr?: number | null, return10yr?: number | null, returnSinceInception?: number | null } | null } | null }> } | null };
