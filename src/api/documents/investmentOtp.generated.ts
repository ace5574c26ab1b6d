// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, queryHook } from '@/api/hooks';
import * as documents from './investmentOtp';

export const CheckInvestmentTokenDocument = documents.CheckInvestmentToken as TypedDocumentNode<CheckInvestmentTokenQuery, CheckInvestmentTokenQueryVariables>;
export const useCheckInvestmentTokenQuery = queryHook(CheckInvestmentTokenDocument);
export const useCheckInvestmentTokenLazyQuery = lazyQueryHook(CheckInvestmentTokenDocument);

export const SendInvestmentOtpDocument = documents.SendInvestmentOtp as TypedDocumentNode<SendInvestmentOtpQuery, SendInvestmentOtpQueryVariables>;
export const useSendInvestmentOtpQuery = queryHook(SendInvestmentOtpDocument);
export const useSendInvestmentOtpLazyQuery = lazyQueryHook(SendInvestmentOtpDocument);

export const VerifyInvestmentOtpDocument = documents.VerifyInvestmentOtp as TypedDocumentNode<VerifyInvestmentOtpQuery, VerifyInvestmentOtpQueryVariables>;
export const useVerifyInvestmentOtpQuery = queryHook(VerifyInvestmentOtpDocument);
export const useVerifyInvestmentOtpLazyQuery = lazyQueryHook(VerifyInvestmentOtpDocument);

export type CheckInvestmentTokenQueryVariables = Types.Exact<{
  productIds: Array<Types.InputMaybe<Types.Scalars['Int']['input']>> | Types.InputMaybe<Types.Scalars['Int']['input']>;
}>;


export type CheckInvestmentTokenQuery = { __typename?: 'Query', checkInvestmentToken?: { __typename?: 'InvestmentToken', otpStatus?: string | null, investmentToken?: string | null } | null };

export type SendInvestmentOtpQueryVariables = Types.Exact<{
  input?: Types.InputMaybe<Types.InvestmentOtpInput>;
}>;


export type SendInvestmentOtpQuery = { __typename?: 'Query', sendInvestmentOtp?: { __typename?: 'SentInvestmentOtp', success: boolean, phone?: string | null, email?: string | null, description?: string | null } | null };

export type VerifyInvestmentOtpQueryVariables = Types.Exact<{
  input?: Types.InputMaybe<Types.InvestmentOtpInput>;
}>;


export type VerifyInvestmentOtpQuery = { __typename?: 'Query', verifyInvestmentOtp?: { __typename?: 'VerifiedInvestmentOtp', success: boolean, phone?: string | null, email?: string | null, otpStatus?: string | null, investmentToken?: string | null, description?: string | null } | null };
