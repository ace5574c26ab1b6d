// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, mutationHook, queryHook } from '@/api/hooks';
import * as documents from './virtual';

export const GetVirtualFolioLandingPageDocument = documents.GetVirtualFolioLandingPage as TypedDocumentNode<GetVirtualFolioLandingPageQuery, GetVirtualFolioLandingPageQueryVariables>;
export const useGetVirtualFolioLandingPageQuery = queryHook(GetVirtualFolioLandingPageDocument);
export const useGetVirtualFolioLandingPageLazyQuery = lazyQueryHook(GetVirtualFolioLandingPageDocument);

export const GetFundsForVirtualFolioDocument = documents.GetFundsForVirtualFolio as TypedDocumentNode<GetFundsForVirtualFolioQuery, GetFundsForVirtualFolioQueryVariables>;
export const useGetFundsForVirtualFolioQuery = queryHook(GetFundsForVirtualFolioDocument);
export const useGetFundsForVirtualFolioLazyQuery = lazyQueryHook(GetFundsForVirtualFolioDocument);

export const PlaceVirtualfFolioOrderDocument = documents.PlaceVirtualFolioOrder as TypedDocumentNode<PlaceVirtualfFolioOrderMutation, PlaceVirtualfFolioOrderMutationVariables>;
export const usePlaceVirtualfFolioOrderMutation = mutationHook(PlaceVirtualfFolioOrderDocument);

export const GetAllVirtualOrdersDocument = documents.GetAllVirtualOrders as TypedDocumentNode<GetAllVirtualOrdersQuery, GetAllVirtualOrdersQueryVariables>;
export const useGetAllVirtualOrdersQuery = queryHook(GetAllVirtualOrdersDocument);
export const useGetAllVirtualOrdersLazyQuery = lazyQueryHook(GetAllVirtualOrdersDocument);

export const GetAllVirtualInvestmentsDocument = documents.GetAllVirtualInvestments as TypedDocumentNode<GetAllVirtualInvestmentsQuery, GetAllVirtualInvestmentsQueryVariables>;
export const useGetAllVirtualInvestmentsQuery = queryHook(GetAllVirtualInvestmentsDocument);
export const useGetAllVirtualInvestmentsLazyQuery = lazyQueryHook(GetAllVirtualInvestmentsDocument);

export const GetAllVirtualSipsDocument = documents.GetAllVirtualSips as TypedDocumentNode<GetAllVirtualSipsQuery, GetAllVirtualSipsQueryVariables>;
export const useGetAllVirtualSipsQuery = queryHook(GetAllVirtualSipsDocument);
export const useGetAllVirtualSipsLazyQuery = lazyQueryHook(GetAllVirtualSipsDocument);

export type GetVirtualFolioLandingPageQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetVirtualFolioLandingPageQuery = { __typename?: 'Query', virtualPortfolioLandingPage?: { __typename?: 'VirtualPortfolioLandingPage', availableMoney?: number | null, userInvested?: boolean | null, currentValue?: number | null, investedValue?: number | null, returnPercentage?: number | null, returnValue?: number | null, return1dayValue?: number | null, return1dayPercentage?: number | null, return1monthValue?: number | null, return1monthPercentage?: number | null, xirr?: number | null, navLastUpdatedAt?: string | null, showRealFundsBanner?: boolean | null, investmentsSummary?: { __typename?: 'VirtualInvestmentsSummary', investmentUrls?: Array<string | null> | null, investmentsCount?: number | null } | null, realFundsUpsellBanner?: { __typename?: 'UpsellBanner', url?: string | null, width: number, height: number } | null, topFunds?: Array<{ __typename?: 'InvestmentProducts', productId: number, fundName: string, imageUrl?: string | null, morningStarRating?: string | null, minAmount?: number | null, minSipAmount?: number | null, fundMetaData?: { __typename?: 'FundMetaData', returns?: { __typename?: 'FundReturns', return3yr?: number | null } | null } | null }> | null } | null, getRandomQuotes?: { __typename?: 'RandomQuote', author?: string | null, text?: string | null, quoteType?: Types.QuoteType | null, type?: Types.QuoteType | null } | null, userDetails?: { __typename?: 'UserDetails', entity?: { __typename?: 'UserEntity', userPersonalDetails?: { __typename?: 'UserPersonalDetails', fullName?: string | null } | null } | null } | null };

export type GetFundsForVirtualFolioQueryVariables = Types.Exact<{
  request?: Types.InputMaybe<Types.SearchInvestmentProductsRequest>;
}>;


export type GetFundsForVirtualFolioQuery = { __typename?: 'Query', searchInvestmentProducts?: { __typename?: 'SearchInvestmentProductsResponse', currentPage?: number | null, totalPages?: number | null, products: Array<{ __typename?: 'InvestmentProducts', fundName: string, productId: number, planType?: Types.PlanType | null, imageUrl?: string | null, isinCode?: string | null, minAmount?: number | null, monthlyPrimeSipEnabled: boolean, weeklyPrimeSipEnabled: boolean, biWeeklyPrimeSipEnabled: boolean, minSipAmount?: number | null, minSubsequentAmount?: number | null, sipMultipleAmount?: number | null, lumpsumMultipleAmount?: number | null, purchaseMode?: Types.UseCase | null, maxSipAmount?: number | null, maxLumpsumAmount?: number | null, exitLoad?: number | null, category: string, subCategory: string, allowedSipDates: Array<number>, fundType?: string | null, alternateProductId?: number | null, morningStarRating?: string | null, currentNav?: number | null, enabled: boolean, sipEnabled: boolean, lumpSumEnabled: boolean, nfo?: boolean | null, socialApprovalLabels: Array<{ __typename?: 'SocialApprovalLabel', id: number, labelName: string, labelType?: string | null, priority: number, enabled: boolean, labelDescription?: string | null, icon?: Types.SocialLabelIcon | null }>, categoryFilter: Array<{ __typename?: 'CategoryFilter', categoryFilterKey: string, categoryFilterValue: string }>, fundMetaData?: { __typename?: 'FundMetaData', nav?: number | null, expenseRatio?: number | null, differenceInReturn?: number | null, exitLoad?: { __typename?: 'ExitLoad', days: number, percentage: number } | null, returns?: { __typename?: 'FundReturns', return1day?: number | null, return1wk?: number | null, return1mth?: number | null, return3mth?: number | null, return6m?: number | null, return1yr?: number | null, return3yr?: number | null, return5yr?: number | null, return10yr?: number | null, returnSinceInception?: number | null } | null } | null }> } | null, getRandomQuotes?: { __typename?: 'RandomQuote', author?: string | null, text?: string | null, quoteType?: Types.QuoteType | null, type?: Types.QuoteType | null } | null };

export type PlaceVirtualfFolioOrderMutationVariables = Types.Exact<{
  input?: Types.InputMaybe<Types.VirtualPortfolioOrder>;
}>;


export type PlaceVirtualfFolioOrderMutation = { __typename?: 'Mutation', placeVirtualPortfolioOrder?: { __typename?: 'Outcome', success: boolean, message?: string | null } | null };

export type GetAllVirtualOrdersQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetAllVirtualOrdersQuery = { __typename?: 'Query', allVirtualOrders?: Array<{ __typename?: 'VirtualOrder', orderId: string, amount?: number | null, orderType?: Types.VirtualOrderType | null, productId: number, productName?: string | null, productImagedUrl?: string | null, orderDate?: string | null, orderStatus?: Types.VirtualOrderStatus | null }> | null };

export type GetAllVirtualInvestmentsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetAllVirtualInvestmentsQuery = { __typename?: 'Query', allVirtualInvestments?: Array<{ __typename?: 'VirtualInvestment', productName?: string | null, productImageUrl?: string | null, productTags?: Array<string> | null, productId: number, folioNumber?: string | null, currentAmount?: number | null, investedAmount?: number | null, returnPercentage?: number | null, returnValue?: number | null, xirr?: number | null, avgBuyingNav?: number | null, currentNav?: number | null, currentUnits?: number | null, sipMetaData?: { __typename?: 'VirtualSipMetaData', count?: number | null, sipId?: string | null } | null, returnMap?: { __typename?: 'ReturnMap', RETURN_ONE_DAY?: number | null, RETURN_ONE_MONTH?: number | null } | null, percentReturnMap?: { __typename?: 'ReturnMap', RETURN_ONE_DAY?: number | null, RETURN_ONE_MONTH?: number | null } | null, allTransactions?: Array<{ __typename?: 'VirtualTransaction', transactionDate?: string | null, transactionType?: Types.VirtualTransactionType | null, nav?: number | null, units?: number | null, currentAmount?: number | null, status?: Types.MfTransactionsStatus | null, navDate?: string | null, amount?: number | null }> | null }> | null };

export type GetAllVirtualSipsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetAllVirtualSipsQuery = { __typename?: 'Query', allVirtualSips?: Array<{ __typename?: 'VirtualSip', productId: number, productName?: string | null, productImageUrl?: string | null, isinCode?: string | null, sipId?: string | null, sipAmount?: number | null, startDate?: number | string | null, lastPaid?: number | string | null, instalments?: number | null, nextInstalmentDate?: number | string | null, folioNumber?: string | null, returnValue?: number | null, returnPercentage?: number | null, currentUnits?: number | null, currentAmount?: number | null, purchaseUnits?: number | null, purchaseAmount?: number | null, avgBuyingNav?: number | null, currentNavDate?: string | null, currentNav?: number | null, productTags?: Array<string> | null, xirr?: number | null, percentReturnMap?: { __typename?: 'ReturnMap', RETURN_ONE_DAY?: number | null, RETURN_ONE_MONTH?: number | null } | null, returnMap?: { __typename?: 'ReturnMap', RETURN_ONE_DAY?: number | null, RETURN_ONE_MONTH?: number | null } | null }> | null };
