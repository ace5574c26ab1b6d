// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, queryHook } from '@/api/hooks';
import * as documents from './packs';

export const PackDetailsFieldsFragmentDoc = documents.PackDetailsFields as TypedDocumentNode<PackDetailsFieldsFragment>;

export const GetPackDetailsForAppDocument = documents.GetPackDetailsForApp as TypedDocumentNode<GetPackDetailsForAppQuery, GetPackDetailsForAppQueryVariables>;
export const useGetPackDetailsForAppQuery = queryHook(GetPackDetailsForAppDocument);
export const useGetPackDetailsForAppLazyQuery = lazyQueryHook(GetPackDetailsForAppDocument);

export const GetSimilarFundsDocument = documents.GetSimilarFunds as TypedDocumentNode<GetSimilarFundsQuery, GetSimilarFundsQueryVariables>;
export const useGetSimilarFundsQuery = queryHook(GetSimilarFundsDocument);
export const useGetSimilarFundsLazyQuery = lazyQueryHook(GetSimilarFundsDocument);

export type PackDetailsFieldsFragment = { __typename?: 'PackDetailsResponse', packInfo?: { __typename?: 'PackInfo', id: string, packName?: string | null, story?: string | null, forAgeGroup?: string | null, returns?: number | null, risk?: string | null, composition?: unknown | null, allowedSipDates: Array<number>, lumpSum?: { __typename?: 'PackAmounts', enabled: boolean, minAmount?: number | null, defaultAmount?: number | null, multipleAmount?: number | null } | null, sip?: { __typename?: 'PackAmounts', enabled: boolean, minAmount?: number | null, defaultAmount?: number | null, multipleAmount?: number | null } | null } | null, insights?: Array<{ __typename?: 'PackFact', imgUrl?: string | null, title?: string | null, value?: string | null }> | null, funds: Array<{ __typename?: 'PackFund', productId: string, name?: string | null, imageUrl?: string | null, returnsLabel?: string | null, returnsValue?: string | null, category?: string | null, lumpSum?: { __typename?: 'PackFundAmounts', enabled: boolean, minAmount: number, defaultAmount?: number | null, adjustedAmount?: number | null, multipleAmount?: number | null, defaultShares?: number | null } | null, sip?: { __typename?: 'PackFundAmounts', enabled: boolean, minAmount: number, defaultAmount?: number | null, adjustedAmount?: number | null, multipleAmount?: number | null, defaultShares?: number | null } | null }>, investorProfile?: { __typename?: 'PackInvestors', usersInvested?: number | null, userInfos?: Array<{ __typename?: 'PackInvestor', name?: string | null, imageUrl?: string | null }> | null } | null };

export type GetPackDetailsForAppQueryVariables = Types.Exact<{
  id?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type GetPackDetailsForAppQuery = { __typename?: 'Query', getPackDetailsForApp?: { __typename?: 'PackDetailsResponse', packInfo?: { __typename?: 'PackInfo', id: string, packName?: string | null, story?: string | null, forAgeGroup?: string | null, returns?: number | null, risk?: string | null, composition?: unknown | null, allowedSipDates: Array<number>, lumpSum?: { __typename?: 'PackAmounts', enabled: boolean, minAmount?: number | null, defaultAmount?: number | null, multipleAmount?: number | null } | null, sip?: { __typename?: 'PackAmounts', enabled: boolean, minAmount?: number | null, defaultAmount?: number | null, multipleAmount?: number | null } | null } | null, insights?: Array<{ __typename?: 'PackFact', imgUrl?: string | null, title?: string | null, value?: string | null }> | null, funds: Array<{ __typename?: 'PackFund', productId: string, name?: string | null, imageUrl?: string | null, returnsLabel?: string | null, returnsValue?: string | null, category?: string | null, lumpSum?: { __typename?: 'PackFundAmounts', enabled: boolean, minAmount: number, defaultAmount?: number | null, adjustedAmount?: number | null, multipleAmount?: number | null, defaultShares?: number | null } | null, sip?: { __typename?: 'PackFundAmounts', enabled: boolean, minAmount: number, defaultAmount?: number | null, adjustedAmount?: number | null, multipleAmount?: number | null, defaultShares?: number | null } | null }>, investorProfile?: { __typename?: 'PackInvestors', usersInvested?: number | null, userInfos?: Array<{ __typename?: 'PackInvestor', name?: string | null, imageUrl?: string | null }> | null } | null } | null };

export type GetSimilarFundsQueryVariables = Types.Exact<{
  productIds?: Types.InputMaybe<Array<Types.InputMaybe<Types.Scalars['String']['input']>> | Types.InputMaybe<Types.Scalars['String']['input']>>;
  returnsLabel?: Types.InputMaybe<Types.Scalars['String']['input']>;
  otherProductIds?: Types.InputMaybe<Array<Types.InputMaybe<Types.Scalars['String']['input']>> | Types.InputMaybe<Types.Scalars['String']['input']>>;
}>;


export type GetSimilarFundsQuery = { __typename?: 'Query', getSimilarFunds?: { __typename?: 'SimilarPackFunds', funds: Array<{ __typename?: 'PackFund', productId: string, name?: string | null, imageUrl?: string | null, returnsLabel?: string | null, returnsValue?: string | null, category?: string | null, lumpSum?: { __typename?: 'PackFundAmounts', enabled: boolean, minAmount: number, defaultAmount?: number | null, adjustedAmount?: number | null, multipleAmount?: number | null, defaultShares?: number | null } | null, sip?: { __typename?: 'PackFundAmounts', enabled: boolean, minAmount: number, defaultAmount?: number | null, adjustedAmount?: number | null, multipleAmount?: number | null, defaultShares?: number | null } | null }> } | null };
