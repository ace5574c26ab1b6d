// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, queryHook } from '@/api/hooks';
import * as documents from './products';

export const SocialApprovalLabelFieldsFragmentDoc = documents.SocialApprovalLabelFields as TypedDocumentNode<SocialApprovalLabelFieldsFragment>;

export const InvestmentProductsFieldsFragmentDoc = documents.InvestmentProductsFields as TypedDocumentNode<InvestmentProductsFieldsFragment>;

export const GetInvestmentProductsDocument = documents.GetInvestmentProducts as TypedDocumentNode<GetInvestmentProductsQuery, GetInvestmentProductsQueryVariables>;
export const useGetInvestmentProductsQuery = queryHook(GetInvestmentProductsDocument);
export const useGetInvestmentProductsLazyQuery = lazyQueryHook(GetInvestmentProductsDocument);

export const GetFundDetailForTheUserDocument = documents.GetFundDetailForTheUser as TypedDocumentNode<GetFundDetailForTheUserQuery, GetFundDetailForTheUserQueryVariables>;
export const useGetFundDetailForTheUserQuery = queryHook(GetFundDetailForTheUserDocument);
export const useGetFundDetailForTheUserLazyQuery = lazyQueryHook(GetFundDetailForTheUserDocument);

export const GetInvestmentProductFromIsinCodeDocument = documents.GetInvestmentProductFromIsinCode as TypedDocumentNode<GetInvestmentProductFromIsinCodeQuery, GetInvestmentProductFromIsinCodeQueryVariables>;
export const useGetInvestmentProductFromIsinCodeQuery = queryHook(GetInvestmentProductFromIsinCodeDocument);
export const useGetInvestmentProductFromIsinCodeLazyQuery = lazyQueryHook(GetInvestmentProductFromIsinCodeDocument);

export type SocialApprovalLabelFieldsFragment = { __typename?: 'SocialApprovalLabel', id: number, labelName: string, labelType?: string | null, priority: number, enabled: boolean, labelDescription?: string | null, icon?: Types.SocialLabelIcon | null };

export type InvestmentProductsFieldsFragment = { __typename?: 'InvestmentProducts', fundName: string, productId: number, planType: Types.PlanType, imageUrl: string, isinCode: string, minAmount: number, monthlyPrimeSipEnabled: boolean, weeklyPrimeSipEnabled: boolean, biWeeklyPrimeSipEnabled: boolean, minSipAmount: number, minSubsequentAmount?: number | null, sipMultipleAmount?: number | null, lumpsumMultipleAmount?: number | null, purchaseMode: Types.UseCase, maxSipAmount?: number | null, maxLumpsumAmount?: number | null, exitLoad?: number | null, category: string, subCategory: string, allowedSipDates: Array<number>, fundType: string, alternateProductId?: number | null, morningStarRating: string, currentNav?: number | null, enabled: boolean, sipEnabled: boolean, lumpSumEnabled: boolean, nfo: boolean, socialApprovalLabels: Array<{ __typename?: 'SocialApprovalLabel', id: number, labelName: string, labelType?: string | null, priority: number, enabled: boolean, labelDescription?: string | null, icon?: Types.SocialLabelIcon | null }>, categoryFilter: Array<{ __typename?: 'CategoryFilter', categoryFilterKey: string, categoryFilterValue: string }>, fundMetaData: { __typename?: 'FundMetaData', nav?: number | null, expenseRatio?: number | null, differenceInReturn?: number | null, exitLoad?: { __typename?: 'ExitLoad', days: number, percentage: number } | null, returns?: { __typename?: 'FundReturns', return1day?: number | null, return1wk?: number | null, return1mth?: number | null, return3mth?: number | null, return6m?: number | null, return1yr?: number | null, return3yr?: number | null, return5yr?: number | null, return10yr?: number | null, returnSinceInception?: number | null } | null } };

export type GetInvestmentProductsQueryVariables = Types.Exact<{
  fundId: Types.Scalars['String']['input'];
}>;


export type GetInvestmentProductsQuery = { __typename?: 'Query', investmentProducts?: { __typename?: 'InvestmentProducts', fundName: string, productId: number, planType: Types.PlanType, imageUrl: string, isinCode: string, minAmount: number, monthlyPrimeSipEnabled: boolean, weeklyPrimeSipEnabled: boolean, biWeeklyPrimeSipEnabled: boolean, minSipAmount: number, minSubsequentAmount?: number | null, sipMultipleAmount?: number | null, lumpsumMultipleAmount?: number | null, purchaseMode: Types.UseCase, maxSipAmount?: number | null, maxLumpsumAmount?: number | null, exitLoad?: number | null, category: string, subCategory: string, allowedSipDates: Array<number>, fundType: string, alternateProductId?: number | null, morningStarRating: string, currentNav?: number | null, enabled: boolean, sipEnabled: boolean, lumpSumEnabled: boolean, nfo: boolean, socialApprovalLabels: Array<{ __typename?: 'SocialApprovalLabel', id: number, labelName: string, labelType?: string | null, priority: number, enabled: boolean, labelDescription?: string | null, icon?: Types.SocialLabelIcon | null }>, categoryFilter: Array<{ __typename?: 'CategoryFilter', categoryFilterKey: string, categoryFilterValue: string }>, fundMetaData: { __typename?: 'FundMetaData', nav?: number | null, expenseRatio?: number | null, differenceInReturn?: number | null, exitLoad?: { __typename?: 'ExitLoad', days: number, percentage: number } | null, returns?: { __typename?: 'FundReturns', return1day?: number | null, return1wk?: number | null, return1mth?: number | null, return3mth?: number | null, return6m?: number | null, return1yr?: number | null, return3yr?: number | null, return5yr?: number | null, return10yr?: number | null, returnSinceInception?: number | null } | null } } | null };

export type GetFundDetailForTheUserQueryVariables = Types.Exact<{
  fundId: Types.Scalars['String']['input'];
}>;


export type GetFundDetailForTheUserQuery = { __typename?: 'Query', hasUserInvestedOnFund: boolean, existingSip: number, investmentProducts?: { __typename?: 'InvestmentProducts', fundName: string, productId: number, planType: Types.PlanType, imageUrl: string, isinCode: string, minAmount: number, monthlyPrimeSipEnabled: boolean, weeklyPrimeSipEnabled: boolean, biWeeklyPrimeSipEnabled: boolean, minSipAmount: number, minSubsequentAmount?: number | null, sipMultipleAmount?: number | null, lumpsumMultipleAmount?: number | null, purchaseMode: Types.UseCase, maxSipAmount?: number | null, maxLumpsumAmount?: number | null, exitLoad?: number | null, category: string, subCategory: string, allowedSipDates: Array<number>, fundType: string, alternateProductId?: number | null, morningStarRating: string, currentNav?: number | null, enabled: boolean, sipEnabled: boolean, lumpSumEnabled: boolean, nfo: boolean, socialApprovalLabels: Array<{ __typename?: 'SocialApprovalLabel', id: number, labelName: string, labelType?: string | null, priority: number, enabled: boolean, labelDescription?: string | null, icon?: Types.SocialLabelIcon | null }>, categoryFilter: Array<{ __typename?: 'CategoryFilter', categoryFilterKey: string, categoryFilterValue: string }>, fundMetaData: { __typename?: 'FundMetaData', nav?: number | null, expenseRatio?: number | null, differenceInReturn?: number | null, exitLoad?: { __typename?: 'ExitLoad', days: number, percentage: number } | null, returns?: { __typename?: 'FundReturns', return1day?: number | null, return1wk?: number | null, return1mth?: number | null, return3mth?: number | null, return6m?: number | null, return1yr?: number | null, return3yr?: number | null, return5yr?: number | null, return10yr?: number | null, returnSinceInception?: number | null } | null } } | null };

export type GetInvestmentProductFromIsinCodeQueryVariables = Types.Exact<{
  isinCode: Types.Scalars['String']['input'];
  planType?: Types.InputMaybe<Types.PlanType>;
}>;


export type GetInvestmentProductFromIsinCodeQuery = { __typename?: 'Query', investmentProductFromIsinCode: Array<{ __typename?: 'InvestmentProducts', fundName: string, productId: number, planType: Types.PlanType, imageUrl: string, isinCode: string, minAmount: number, monthlyPrimeSipEnabled: boolean, weeklyPrimeSipEnabled: boolean, biWeeklyPrimeSipEnabled: boolean, minSipAmount: number, minSubsequentAmount?: number | null, sipMultipleAmount?: number | null, lumpsumMultipleAmount?: number | null, purchaseMode: Types.UseCase, maxSipAmount?: number | null, maxLumpsumAmount?: number | null, exitLoad?: number | null, category: string, subCategory: string, allowedSipDates: Array<number>, fundType: string, alternateProductId?: number | null, morningStarRating: string, currentNav?: number | null, enabled: boolean, sipEnabled: boolean, lumpSumEnabled: boolean, nfo: boolean, socialApprovalLabels: Array<{ __typename?: 'SocialApprovalLabel', id: number, labelName: string, labelType?: string | null, priority: number, enabled: boolean, labelDescription?: string | null, icon?: Types.SocialLabelIcon | null }>, categoryFilter: Array<{ __typename?: 'CategoryFilter', categoryFilterKey: string, categoryFilterValue: string }>, fundMetaData: { __typename?: 'FundMetaData', nav?: number | null, expenseRatio?: number | null, differenceInReturn?: number | null, exitLoad?: { __typename?: 'ExitLoad', days: number, percentage: number } | null, returns?: { __typename?: 'FundReturns', return1day?: number | null, return1wk?: number | null, return1mth?: number | null, return3mth?: number | null, return6m?: number | null, return1yr?: number | null, return3yr?: number | null, return5yr?: number | null, return10yr?: number | null, returnSinceInception?: number | null } | null } }> };
