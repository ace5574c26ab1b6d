// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, queryHook } from '@/api/hooks';
import * as documents from './documents';

export const GetRedemptionDetailsDocument = documents.GetRedemptionDetails as TypedDocumentNode<GetRedemptionDetailsQuery, GetRedemptionDetailsQueryVariables>;
export const useGetRedemptionDetailsQuery = queryHook(GetRedemptionDetailsDocument);
export const useGetRedemptionDetailsLazyQuery = lazyQueryHook(GetRedemptionDetailsDocument);

export const SendRedemptionOtpDocument = documents.SendRedemptionOtp as TypedDocumentNode<SendRedemptionOtpQuery, SendRedemptionOtpQueryVariables>;
export const useSendRedemptionOtpQuery = queryHook(SendRedemptionOtpDocument);
export const useSendRedemptionOtpLazyQuery = lazyQueryHook(SendRedemptionOtpDocument);

export const VerifyRedemptionOtpDocument = documents.VerifyRedemptionOtp as TypedDocumentNode<VerifyRedemptionOtpQuery, VerifyRedemptionOtpQueryVariables>;
export const useVerifyRedemptionOtpQuery = queryHook(VerifyRedemptionOtpDocument);
export const useVerifyRedemptionOtpLazyQuery = lazyQueryHook(VerifyRedemptionOtpDocument);

export type GetRedemptionDetailsQueryVariables = Types.Exact<{
  folioNumber?: Types.InputMaybe<Types.Scalars['String']['input']>;
  productId?: Types.InputMaybe<Types.Scalars['String']['input']>;
  fetchOngoingOrders?: Types.InputMaybe<Types.Scalars['Boolean']['input']>;
}>;


export type GetRedemptionDetailsQuery = { __typename?: 'Query', getRedemptionDetails?: { __typename?: 'RedemptionDetails', doPennyDrop?: boolean | null, redemption2FAEnabled?: boolean | null, productDetails?: { __typename?: 'RedemptionProduct', issuingAuthority?: string | null, minRedeemableAmount?: number | null, minRedeemableUnit?: number | null } | null, timelines?: { __typename?: 'RedemptionTimelines', expectedCompletionDate?: string | null, applicableNavDate?: string | null, isMarketHoliday?: boolean | null } | null, transactionalDetails?: { __typename?: 'RedemptionHolding', currentAmount?: number | null, currentUnits?: number | null, currentNav?: number | null, redeemableAmount?: number | null, redeemableUnits?: number | null, returnPercentage?: number | null, xirr?: number | null, currentNavDate?: number | string | null, lockedUnits?: number | null, lockedAmount?: number | null, ongoingOrderUnits?: number | null, ongoingOrderAmount?: number | null } | null, exitLoadDetails?: Array<{ __typename?: 'ExitLoadSlab', exitLoadUnit?: string | null, exitLoadBreakPointUnit?: string | null, lowBreakPoint?: number | null, highBreakPoint?: number | null, value?: number | null, units?: number | null, amount?: number | null }> | null } | null };

export type SendRedemptionOtpQueryVariables = Types.Exact<{
  otpRequestInput?: Types.InputMaybe<Types.RedemptionOtpInput>;
}>;


export type SendRedemptionOtpQuery = { __typename?: 'Query', sendRedemptionOtp?: { __typename?: 'SentRedemptionOtp', success: boolean, message?: string | null, phone?: string | null, email?: string | null, description?: string | null } | null };

export type VerifyRedemptionOtpQueryVariables = Types.Exact<{
  otpRequestInput?: Types.InputMaybe<Types.RedemptionOtpInput>;
}>;


export type VerifyRedemptionOtpQuery = { __typename?: 'Query', verifyRedemptionOtp?: { __typename?: 'VerifiedRedemptionOtp', success: boolean, message?: string | null, otpError?: string | null, redemptionToken?: string | null } | null };
