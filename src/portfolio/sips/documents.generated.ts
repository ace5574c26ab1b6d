// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, mutationHook, queryHook } from '@/api/hooks';
import * as documents from './documents';

export const GetSipOrdersV2Document = documents.GetSipOrdersV2 as TypedDocumentNode<GetSipOrdersV2Query, GetSipOrdersV2QueryVariables>;
export const useGetSipOrdersV2Query = queryHook(GetSipOrdersV2Document);
export const useGetSipOrdersV2LazyQuery = lazyQueryHook(GetSipOrdersV2Document);

export const GetSipOrderV2DetailsDocument = documents.GetSipOrderV2Details as TypedDocumentNode<GetSipOrderV2DetailsQuery, GetSipOrderV2DetailsQueryVariables>;
export const useGetSipOrderV2DetailsQuery = queryHook(GetSipOrderV2DetailsDocument);
export const useGetSipOrderV2DetailsLazyQuery = lazyQueryHook(GetSipOrderV2DetailsDocument);

export const SipSwitchDetailsDocument = documents.GetSipSwitchDetails as TypedDocumentNode<SipSwitchDetailsQuery, SipSwitchDetailsQueryVariables>;
export const useSipSwitchDetailsQuery = queryHook(SipSwitchDetailsDocument);
export const useSipSwitchDetailsLazyQuery = lazyQueryHook(SipSwitchDetailsDocument);

export const SipSwitchStatusDocument = documents.GetSipSwitchStatus as TypedDocumentNode<SipSwitchStatusQuery, SipSwitchStatusQueryVariables>;
export const useSipSwitchStatusQuery = queryHook(SipSwitchStatusDocument);
export const useSipSwitchStatusLazyQuery = lazyQueryHook(SipSwitchStatusDocument);

export const UpdateCartAndSwitchSipDocument = documents.UpdateCartAndSwitchSip as TypedDocumentNode<UpdateCartAndSwitchSipMutation, UpdateCartAndSwitchSipMutationVariables>;
export const useUpdateCartAndSwitchSipMutation = mutationHook(UpdateCartAndSwitchSipDocument);

export const GetEditSipDetailsDocument = documents.GetEditSipDetails as TypedDocumentNode<GetEditSipDetailsQuery, GetEditSipDetailsQueryVariables>;
export const useGetEditSipDetailsQuery = queryHook(GetEditSipDetailsDocument);
export const useGetEditSipDetailsLazyQuery = lazyQueryHook(GetEditSipDetailsDocument);

export const GetEffectiveEditDateDocument = documents.GetEffectiveEditDate as TypedDocumentNode<GetEffectiveEditDateQuery, GetEffectiveEditDateQueryVariables>;
export const useGetEffectiveEditDateQuery = queryHook(GetEffectiveEditDateDocument);
export const useGetEffectiveEditDateLazyQuery = lazyQueryHook(GetEffectiveEditDateDocument);

export const EditSipDetailsDocument = documents.EditSipDetails as TypedDocumentNode<EditSipDetailsMutation, EditSipDetailsMutationVariables>;
export const useEditSipDetailsMutation = mutationHook(EditSipDetailsDocument);

export type GetSipOrdersV2QueryVariables = Types.Exact<{
  onlyRegular?: Types.InputMaybe<Types.Scalars['Boolean']['input']>;
}>;


export type GetSipOrdersV2Query = { __typename?: 'Query', sipOrdersV2?: { __typename?: 'SipOrderV2Response', sips?: Array<{ __typename?: 'SipSummary', orderItemId?: string | null, sipExternalId?: string | null, productId?: string | null, productName?: string | null, productImageUrl?: string | null, folioNumber?: string | null, lastPaidDate?: number | string | null, pausedDate?: number | string | null, cancelledDate?: number | string | null, partOfPack?: boolean | null, paymentLink?: string | null, nextDueDate?: string | null, sipAmount?: number | null, sipStatus?: Types.SipStatus | null, isUpcomingSip?: boolean | null, isPrimeSip?: boolean | null, switchStatus?: Types.SimplifiedSipSwitchStatus | null, paymentLinkAvailable?: boolean | null, upcomingSipPaid?: boolean | null, upcomingSipPaidDate?: number | string | null }> | null } | null };

export type GetSipOrderV2DetailsQueryVariables = Types.Exact<{
  externalId?: Types.InputMaybe<Types.Scalars['String']['input']>;
  productId?: Types.InputMaybe<Types.Scalars['String']['input']>;
  folioNumber?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type GetSipOrderV2DetailsQuery = { __typename?: 'Query', sipOrdersV2Details?: { __typename?: 'SipOrderV2DetailsResponse', orderItemId?: string | null, productId?: string | null, productName?: string | null, productImageUrl?: string | null, folioNumber?: string | null, investedAmount?: number | null, currentAmount?: number | null, returnValue?: number | null, returnPercentage?: number | null, currentNav?: number | null, currentUnits?: number | null, xirr?: number | null, avgBuyingNav?: number | null, sipStartDate?: number | string | null, amcInstalments?: number | null, validInstalments?: number | null, sipAmount?: number | null, lastPaid?: number | string | null, nextSipInstalmentDate?: string | null, includeImports?: boolean | null, category?: string | null, subCategory?: string | null, purchaseMode?: Types.UseCase | null, status?: Types.SipStatus | null, primeSip?: boolean | null, simplifiedSipSwitchStatus?: Types.SimplifiedSipSwitchStatus | null, sipDate?: string | null, pauseEffectiveDate?: number | string | null, regularSipSwitchEnabled?: boolean | null, partOfPack?: boolean | null, isUpcomingSip?: boolean | null, paymentLinkAvailable?: boolean | null, paymentLink?: string | null, upcomingSipPaid?: boolean | null, upcomingSipPaidDate?: number | string | null, pausedSince?: number | string | null, mergedFund?: boolean | null, percentReturnMap?: { __typename?: 'ReturnMap', RETURN_ONE_DAY?: number | null, RETURN_ONE_MONTH?: number | null } | null, returnMap?: { __typename?: 'ReturnMap', RETURN_ONE_DAY?: number | null, RETURN_ONE_MONTH?: number | null } | null, mergerInfo?: { __typename?: 'MergerInfo', fundName?: string | null, switchOutAmc?: string | null, switchInAmc?: string | null, switchInAmcImg?: string | null, switchOutAmcImg?: string | null, switchOutNav?: number | null, switchInNav?: number | null, switchInDate?: number | string | null, switchOutDate?: number | string | null } | null } | null, getRandomQuotes?: { __typename?: 'RandomQuote', author?: string | null, text?: string | null, quoteType?: Types.QuoteType | null } | null };

export type SipSwitchDetailsQueryVariables = Types.Exact<{
  productId: Types.Scalars['String']['input'];
  sipExternalId: Types.Scalars['String']['input'];
  folioNumber: Types.Scalars['String']['input'];
}>;


export type SipSwitchDetailsQuery = { __typename?: 'Query', sipSwitchDetails?: { __typename?: 'SipSwitchDetails', fromProductId?: number | null, fromProductName?: string | null, toProductId?: string | null, toProductName?: string | null, mandateAvailable?: boolean | null, mandateExternalId?: string | null, newSipDate?: string | null, sipAmount?: number | null, sipDate?: number | null, adjustedSipAmount?: number | null, adjusted?: boolean | null, token?: string | null, tokenStatus?: string | null } | null };

export type SipSwitchStatusQueryVariables = Types.Exact<{
  productId: Types.Scalars['String']['input'];
  sipExternalId: Types.Scalars['String']['input'];
  folioNumber: Types.Scalars['String']['input'];
}>;


export type SipSwitchStatusQuery = { __typename?: 'Query', sipSwitchStatus?: { __typename?: 'SipSwitchState', fromProductName?: string | null, toProductName?: string | null, regularSipSwitchStatus?: Types.SimplifiedSipSwitchStatus | null, regularSipHeading?: string | null, regularSipDescription?: string | null, directSipSwitchStatus?: Types.SimplifiedSipSwitchStatus | null, directSipHeading?: string | null, directSipDescription?: string | null, finalStatus?: Types.SimplifiedSipSwitchStatus | null, directSipId?: string | null, fromProductId?: number | null, toProductId?: number | null, sipAmount?: number | null, sipDate?: number | null, directSipFolioNumber?: string | null } | null };

export type UpdateCartAndSwitchSipMutationVariables = Types.Exact<{
  sourceType?: Types.InputMaybe<Types.Scalars['String']['input']>;
  sourceValue?: Types.InputMaybe<Types.Scalars['String']['input']>;
  items?: Types.InputMaybe<Array<Types.InputMaybe<Types.CartItem>> | Types.InputMaybe<Types.CartItem>>;
  sipDate?: Types.InputMaybe<Types.Scalars['String']['input']>;
  sipSwitchInfo?: Types.InputMaybe<Types.SipSwitchInput>;
  token?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type UpdateCartAndSwitchSipMutation = { __typename?: 'Mutation', updateCartAndSwitchSip?: { __typename?: 'SipSwitchState', fromProductName?: string | null, toProductName?: string | null, regularSipSwitchStatus?: Types.SimplifiedSipSwitchStatus | null, regularSipHeading?: string | null, regularSipDescription?: string | null, directSipSwitchStatus?: Types.SimplifiedSipSwitchStatus | null, directSipHeading?: string | null, directSipDescription?: string | null, finalStatus?: Types.SimplifiedSipSwitchStatus | null, directSipId?: string | null } | null };

export type GetEditSipDetailsQueryVariables = Types.Exact<{
  productId: Types.Scalars['String']['input'];
  folioNumber: Types.Scalars['String']['input'];
  sipExternalId: Types.Scalars['String']['input'];
}>;


export type GetEditSipDetailsQuery = { __typename?: 'Query', existingSip?: number | null, fundDetailv2?: { __typename?: 'FundDetailv2', minSipAmount?: number | null, maxSipAmount?: number | null, sipMultipleAmount?: number | null } | null, sipOrdersV2Details?: { __typename?: 'SipOrderV2DetailsResponse', orderItemId?: string | null, productId?: string | null, productName?: string | null, productImageUrl?: string | null, sipDate?: string | null, sipAmount?: number | null } | null };

export type GetEffectiveEditDateQueryVariables = Types.Exact<{
  sipExternalId: Types.Scalars['String']['input'];
  itemId: Types.Scalars['String']['input'];
  productId: Types.Scalars['String']['input'];
  dayOfMonth: Types.Scalars['Int']['input'];
}>;


export type GetEffectiveEditDateQuery = { __typename?: 'Query', effectiveEditDate?: { __typename?: 'EffectiveEditDate', effectiveDate?: string | null } | null };

export type EditSipDetailsMutationVariables = Types.Exact<{
  input?: Types.InputMaybe<Types.EditSipInput>;
}>;


export type EditSipDetailsMutation = { __typename?: 'Mutation', editSipDetails?: { __typename?: 'EditedSip', success: boolean } | null };
