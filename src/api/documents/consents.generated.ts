// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, mutationHook, queryHook } from '@/api/hooks';
import * as documents from './consents';

export const AddOrUpdateConsentsDocument = documents.AddOrUpdateConsents as TypedDocumentNode<AddOrUpdateConsentsMutation, AddOrUpdateConsentsMutationVariables>;
export const useAddOrUpdateConsentsMutation = mutationHook(AddOrUpdateConsentsDocument);

export const GetConsentsDocument = documents.GetConsents as TypedDocumentNode<GetConsentsQuery, GetConsentsQueryVariables>;
export const useGetConsentsQuery = queryHook(GetConsentsDocument);
export const useGetConsentsLazyQuery = lazyQueryHook(GetConsentsDocument);

export const GetConsentVersionsDocument = documents.GetConsentVersions as TypedDocumentNode<GetConsentVersionsQuery, GetConsentVersionsQueryVariables>;
export const useGetConsentVersionsQuery = queryHook(GetConsentVersionsDocument);
export const useGetConsentVersionsLazyQuery = lazyQueryHook(GetConsentVersionsDocument);

export const GetUserConsentDocument = documents.GetUserConsent as TypedDocumentNode<GetUserConsentQuery, GetUserConsentQueryVariables>;
export const useGetUserConsentQuery = queryHook(GetUserConsentDocument);
export const useGetUserConsentLazyQuery = lazyQueryHook(GetUserConsentDocument);

export const GetConsentVersionsAndAcceptedConsentsDocument = documents.GetConsentVersionsAndAcceptedConsents as TypedDocumentNode<GetConsentVersionsAndAcceptedConsentsQuery, GetConsentVersionsAndAcceptedConsentsQueryVariables>;
export const useGetConsentVersionsAndAcceptedConsentsQuery = queryHook(GetConsentVersionsAndAcceptedConsentsDocument);
export const useGetConsentVersionsAndAcceptedConsentsLazyQuery = lazyQueryHook(GetConsentVersionsAndAcceptedConsentsDocument);

export const CheckIfOldUserFromAbDocument = documents.CheckIfOldUserFromAB as TypedDocumentNode<CheckIfOldUserFromAbQuery, CheckIfOldUserFromAbQueryVariables>;
export const useCheckIfOldUserFromAbQuery = queryHook(CheckIfOldUserFromAbDocument);
export const useCheckIfOldUserFromAbLazyQuery = lazyQueryHook(CheckIfOldUserFromAbDocument);

export type AddOrUpdateConsentsMutationVariables = Types.Exact<{
  consentRequests?: Types.InputMaybe<Array<Types.InputMaybe<Types.ConsentRequests>> | Types.InputMaybe<Types.ConsentRequests>>;
}>;


export type AddOrUpdateConsentsMutation = { __typename?: 'Mutation', addOrUpdateConsents?: { __typename?: 'Outcome', success: boolean } | null };

export type GetConsentsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetConsentsQuery = { __typename?: 'Query', consents?: Array<{ __typename?: 'Consent', created_at?: string | null, consentType: string, consentVersion: string, consentText?: string | null }> | null };

export type GetConsentVersionsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetConsentVersionsQuery = { __typename?: 'Query', consents?: Array<{ __typename?: 'Consent', consentType: string, consentVersion: string }> | null };

export type GetUserConsentQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetUserConsentQuery = { __typename?: 'Query', userConsent?: Array<{ __typename?: 'AcceptedConsent', consentType: string, version: string }> | null };

export type GetConsentVersionsAndAcceptedConsentsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetConsentVersionsAndAcceptedConsentsQuery = { __typename?: 'Query', consents?: Array<{ __typename?: 'Consent', consentType: string, consentVersion: string }> | null, userConsent?: Array<{ __typename?: 'AcceptedConsent', consentType: string, version: string }> | null };

export type CheckIfOldUserFromAbQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type CheckIfOldUserFromAbQuery = { __typename?: 'Query', isOldUser?: boolean | null };
