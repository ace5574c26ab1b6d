// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, mutationHook, queryHook } from '@/api/hooks';
import * as documents from './documents';

export const GetFundsForCategoryFieldsFragmentDoc = documents.GetFundsForCategoryFields as TypedDocumentNode<GetFundsForCategoryFieldsFragment>;

export const GetFundsForCategoryDocument = documents.GetFundsForCategory as TypedDocumentNode<GetFundsForCategoryMutation, GetFundsForCategoryMutationVariables>;
export const useGetFundsForCategoryMutation = mutationHook(GetFundsForCategoryDocument);

export const GetTopPerformingFundsByCategoryDocument = documents.GetTopPerformingFundsByCategory as TypedDocumentNode<GetTopPerformingFundsByCategoryQuery, GetTopPerformingFundsByCategoryQueryVariables>;
export const useGetTopPerformingFundsByCategoryQuery = queryHook(GetTopPerformingFundsByCategoryDocument);
export const useGetTopPerformingFundsByCategoryLazyQuery = lazyQueryHook(GetTopPerformingFundsByCategoryDocument);

export const GetTrendingFundsByIdDocument = documents.GetTrendingFundsById as TypedDocumentNode<GetTrendingFundsByIdQuery, GetTrendingFundsByIdQueryVariables>;
export const useGetTrendingFundsByIdQuery = queryHook(GetTrendingFundsByIdDocument);
export const useGetTrendingFundsByIdLazyQuery = lazyQueryHook(GetTrendingFundsByIdDocument);

export const GetCollectionsFundsByIdDocument = documents.GetCollectionsFundsById as TypedDocumentNode<GetCollectionsFundsByIdQuery, GetCollectionsFundsByIdQueryVariables>;
export const useGetCollectionsFundsByIdQuery = queryHook(GetCollectionsFundsByIdDocument);
export const useGetCollectionsFundsByIdLazyQuery = lazyQueryHook(GetCollectionsFundsByIdDocument);

export const CollectionsFieldsFragmentDoc = documents.CollectionsFields as TypedDocumentNode<CollectionsFieldsFragment>;

export const GetCollectionsDocument = documents.GetCollections as TypedDocumentNode<GetCollectionsQuery, GetCollectionsQueryVariables>;
export const useGetCollectionsQuery = queryHook(GetCollectionsDocument);
export const useGetCollectionsLazyQuery = lazyQueryHook(GetCollectionsDocument);

export const NfoSummaryFieldsFragmentDoc = documents.NfoSummaryFields as TypedDocumentNode<NfoSummaryFieldsFragment>;

export const GetNfosDocument = documents.GetNfos as TypedDocumentNode<GetNfosQuery, GetNfosQueryVariables>;
export const useGetNfosQuery = queryHook(GetNfosDocument);
export const useGetNfosLazyQuery = lazyQueryHook(GetNfosDocument);

export type GetFundsForCategoryFieldsFragment = { __typename?: 'FundsForCategoryResponse', availablePages?: number | null, shouldShowFiltersAndSortBy: boolean, tags: Array<Array<{ __typename?: 'ListingTag', id: string, title?: string | null }>>, funds: Array<{ __typename?: 'ListedFund', productId?: string | null, fundName?: string | null, imageUrl?: string | null, morningStarRating?: string | null, minAmount?: number | null, minSipAmount?: number | null, returnLabel: string, returnValue?: string | null, socialApprovalLabels: Array<{ __typename?: 'SocialApprovalLabel', id: number, labelName: string, labelType?: string | null, priority: number, enabled: boolean, labelDescription?: string | null, icon?: Types.SocialLabelIcon | null }> }> };

export type GetFundsForCategoryMutationVariables = Types.Exact<{
  data?: Types.InputMaybe<Types.FundsForCategoryRequest>;
}>;


export type GetFundsForCategoryMutation = { __typename?: 'Mutation', getFundsForCategory?: { __typename?: 'FundsForCategoryResponse', availablePages?: number | null, shouldShowFiltersAndSortBy: boolean, tags: Array<Array<{ __typename?: 'ListingTag', id: string, title?: string | null }>>, funds: Array<{ __typename?: 'ListedFund', productId?: string | null, fundName?: string | null, imageUrl?: string | null, morningStarRating?: string | null, minAmount?: number | null, minSipAmount?: number | null, returnLabel: string, returnValue?: string | null, socialApprovalLabels: Array<{ __typename?: 'SocialApprovalLabel', id: number, labelName: string, labelType?: string | null, priority: number, enabled: boolean, labelDescription?: string | null, icon?: Types.SocialLabelIcon | null }> }> } | null };

export type GetTopPerformingFundsByCategoryQueryVariables = Types.Exact<{
  data?: Types.InputMaybe<Types.TopPerformingFundsByCategoryRequest>;
}>;


export type GetTopPerformingFundsByCategoryQuery = { __typename?: 'Query', getTopPerformingFundsByCategory?: { __typename?: 'FundsForCategoryResponse', availablePages?: number | null, shouldShowFiltersAndSortBy: boolean, tags: Array<Array<{ __typename?: 'ListingTag', id: string, title?: string | null }>>, funds: Array<{ __typename?: 'ListedFund', productId?: string | null, fundName?: string | null, imageUrl?: string | null, morningStarRating?: string | null, minAmount?: number | null, minSipAmount?: number | null, returnLabel: string, returnValue?: string | null, socialApprovalLabels: Array<{ __typename?: 'SocialApprovalLabel', id: number, labelName: string, labelType?: string | null, priority: number, enabled: boolean, labelDescription?: string | null, icon?: Types.SocialLabelIcon | null }> }> } | null };

export type GetTrendingFundsByIdQueryVariables = Types.Exact<{
  data?: Types.InputMaybe<Types.TrendingFundsByIdRequest>;
}>;


export type GetTrendingFundsByIdQuery = { __typename?: 'Query', getTrendingFundsById?: { __typename?: 'TrendingFunds', id: string, title?: string | null, description?: string | null, shouldShowFiltersAndSortBy: boolean, trendingTags: Array<Array<{ __typename?: 'ListingTag', id: string, title?: string | null }>>, funds: Array<{ __typename?: 'ListedFund', productId?: string | null, fundName?: string | null, imageUrl?: string | null, morningStarRating?: string | null, minAmount?: number | null, minSipAmount?: number | null, returnLabel: string, returnValue?: string | null, socialApprovalLabels: Array<{ __typename?: 'SocialApprovalLabel', id: number, labelName: string, labelType?: string | null, priority: number, enabled: boolean, labelDescription?: string | null, icon?: Types.SocialLabelIcon | null }> }> } | null };

export type GetCollectionsFundsByIdQueryVariables = Types.Exact<{
  data?: Types.InputMaybe<Types.TrendingFundsByIdRequest>;
}>;


export type GetCollectionsFundsByIdQuery = { __typename?: 'Query', getCollectionsFundsById?: { __typename?: 'CollectionFunds', id?: string | null, title?: string | null, subTitle?: string | null, details?: string | null, suitableFor?: string | null, risk?: string | null, duration?: string | null, shouldShowFiltersAndSortBy: boolean, image?: { __typename?: 'ListingImage', url?: string | null, width: number, height: number } | null, thumbnail?: { __typename?: 'ListingImage', url?: string | null, width: number, height: number } | null, collectionsTag: Array<Array<{ __typename?: 'ListingTag', id: string, title?: string | null }>>, funds: Array<{ __typename?: 'ListedFund', productId?: string | null, fundName?: string | null, imageUrl?: string | null, morningStarRating?: string | null, minAmount?: number | null, minSipAmount?: number | null, returnLabel: string, returnValue?: string | null, nfo: boolean, socialApprovalLabels: Array<{ __typename?: 'SocialApprovalLabel', id: number, labelName: string, labelType?: string | null, priority: number, enabled: boolean, labelDescription?: string | null, icon?: Types.SocialLabelIcon | null }>, nfoMetadata?: { __typename?: 'NfoDetails', nfoState?: Types.NfoState | null, openDate?: string | null, closeDate?: string | null, allotmentDate?: string | null, reopenDate?: string | null } | null }> } | null };

export type CollectionsFieldsFragment = { __typename?: 'CollectionsResponse', collections: Array<{ __typename?: 'Collection', id: string, title?: string | null, subTitle?: string | null, details?: string | null, suitableFor?: string | null, risk?: string | null, duration?: string | null, isNfoCollection: boolean, targetScreen?: string | null, image?: { __typename?: 'ListingImage', url?: string | null, width: number, height: number } | null, thumbnail?: { __typename?: 'ListingImage', url?: string | null, width: number, height: number } | null }> };

export type GetCollectionsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetCollectionsQuery = { __typename?: 'Query', getCollections?: { __typename?: 'CollectionsResponse', collections: Array<{ __typename?: 'Collection', id: string, title?: string | null, subTitle?: string | null, details?: string | null, suitableFor?: string | null, risk?: string | null, duration?: string | null, isNfoCollection: boolean, targetScreen?: string | null, image?: { __typename?: 'ListingImage', url?: string | null, width: number, height: number } | null, thumbnail?: { __typename?: 'ListingImage', url?: string | null, width: number, height: number } | null }> } | null };

export type NfoSummaryFieldsFragment = { __typename?: 'NfoSummary', productId?: string | null, imageUrl?: string | null, fundName?: string | null, minInvestment?: number | null, nfoMetadata?: { __typename?: 'NfoDetails', nfoState?: Types.NfoState | null, openDate?: string | null, closeDate?: string | null, allotmentDate?: string | null, reopenDate?: string | null } | null };

export type GetNfosQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetNfosQuery = { __typename?: 'Query', getNfos?: { __typename?: 'NfoLists', liveNfos: Array<{ __typename?: 'NfoSummary', productId?: string | null, imageUrl?: string | null, fundName?: string | null, minInvestment?: number | null, nfoMetadata?: { __typename?: 'NfoDetails', nfoState?: Types.NfoState | null, openDate?: string | null, closeDate?: string | null, allotmentDate?: string | null, reopenDate?: string | null } | null }>, upcomingNfos: Array<{ __typename?: 'NfoSummary', productId?: string | null, imageUrl?: string | null, fundName?: string | null, minInvestment?: number | null, nfoMetadata?: { __typename?: 'NfoDetails', nfoState?: Types.NfoState | null, openDate?: string | null, closeDate?: string | null, allotmentDate?: string | null, reopenDate?: string | null } | null }>, closedNfos: Array<{ __typename?: 'NfoSummary', productId?: string | null, imageUrl?: string | null, fundName?: string | null, minInvestment?: number | null, nfoMetadata?: { __typename?: 'NfoDetails', nfoState?: Types.NfoState | null, openDate?: string | null, closeDate?: string | null, allotmentDate?: string | null, reopenDate?: string | null } | null }> } | null };
