// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, mutationHook, queryHook } from '@/api/hooks';
import * as documents from './imports';

export const UploadCasDocsDocument = documents.UploadCasDocs as TypedDocumentNode<UploadCasDocsMutation, UploadCasDocsMutationVariables>;
export const useUploadCasDocsMutation = mutationHook(UploadCasDocsDocument);

export const ForwardCasDocument = documents.ForwardCas as TypedDocumentNode<ForwardCasMutation, ForwardCasMutationVariables>;
export const useForwardCasMutation = mutationHook(ForwardCasDocument);

export const GetElssInvestmentYearsDocument = documents.GetElssInvestmentYears as TypedDocumentNode<GetElssInvestmentYearsQuery, GetElssInvestmentYearsQueryVariables>;
export const useGetElssInvestmentYearsQuery = queryHook(GetElssInvestmentYearsDocument);
export const useGetElssInvestmentYearsLazyQuery = lazyQueryHook(GetElssInvestmentYearsDocument);

export const GetExternalFundsHistoryDocument = documents.GetExternalFundsHistory as TypedDocumentNode<GetExternalFundsHistoryQuery, GetExternalFundsHistoryQueryVariables>;
export const useGetExternalFundsHistoryQuery = queryHook(GetExternalFundsHistoryDocument);
export const useGetExternalFundsHistoryLazyQuery = lazyQueryHook(GetExternalFundsHistoryDocument);

export const GetExternalFundsTrackingDetailsDocument = documents.GetExternalFundsTrackingDetails as TypedDocumentNode<GetExternalFundsTrackingDetailsQuery, GetExternalFundsTrackingDetailsQueryVariables>;
export const useGetExternalFundsTrackingDetailsQuery = queryHook(GetExternalFundsTrackingDetailsDocument);
export const useGetExternalFundsTrackingDetailsLazyQuery = lazyQueryHook(GetExternalFundsTrackingDetailsDocument);

export const SaveUserEmailAuthDetailsDocument = documents.SaveUserEmailAuthDetails as TypedDocumentNode<SaveUserEmailAuthDetailsMutation, SaveUserEmailAuthDetailsMutationVariables>;
export const useSaveUserEmailAuthDetailsMutation = mutationHook(SaveUserEmailAuthDetailsDocument);

export const GenerateCasStatementAsyncDocument = documents.GenerateCasStatementAsync as TypedDocumentNode<GenerateCasStatementAsyncMutation, GenerateCasStatementAsyncMutationVariables>;
export const useGenerateCasStatementAsyncMutation = mutationHook(GenerateCasStatementAsyncDocument);

export type UploadCasDocsMutationVariables = Types.Exact<{
  email?: Types.InputMaybe<Types.Scalars['String']['input']>;
  pan?: Types.InputMaybe<Types.Scalars['String']['input']>;
  casDocs?: Types.InputMaybe<Types.ExternalFundsInput>;
}>;


export type UploadCasDocsMutation = { __typename?: 'Mutation', uploadCasDocs?: { __typename?: 'UploadedStatement', externalId?: string | null } | null };

export type ForwardCasMutationVariables = Types.Exact<{
  email?: Types.InputMaybe<Types.Scalars['String']['input']>;
  pan?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type ForwardCasMutation = { __typename?: 'Mutation', forwardCas?: { __typename?: 'Outcome', success: boolean } | null };

export type GetElssInvestmentYearsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetElssInvestmentYearsQuery = { __typename?: 'Query', elssInvestmentYears?: Array<string | null> | null };

export type GetExternalFundsHistoryQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetExternalFundsHistoryQuery = { __typename?: 'Query', externalFundsHistory?: Array<{ __typename?: 'ExternalFundsImport', externalId: string, importStatus?: string | null, version?: number | null, updatedAt?: number | string | null, createdAt?: number | string | null, email?: string | null, pan?: string | null, source?: string | null, autoTrackingEnabled?: boolean | null, userEmailCasAuthDetailsExternalId?: string | null }> | null };

export type GetExternalFundsTrackingDetailsQueryVariables = Types.Exact<{
  externalId?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type GetExternalFundsTrackingDetailsQuery = { __typename?: 'Query', externalFundsTrackingDetails?: { __typename?: 'ExternalFundsTracking', forwardEmail?: string | null, itemHistoryList: Array<{ __typename?: 'ImportStep', title: string, message?: string | null, processingTime?: string | null, status: string, email?: string | null, actionRequired?: boolean | null }> } | null };

export type SaveUserEmailAuthDetailsMutationVariables = Types.Exact<{
  email?: Types.InputMaybe<Types.Scalars['String']['input']>;
  pan?: Types.InputMaybe<Types.Scalars['String']['input']>;
  authToken?: Types.InputMaybe<Types.Scalars['String']['input']>;
  autoTrackingEnabled?: Types.InputMaybe<Types.Scalars['Boolean']['input']>;
}>;


export type SaveUserEmailAuthDetailsMutation = { __typename?: 'Mutation', saveUserEmailAuthDetails?: { __typename?: 'Outcome', success: boolean } | null };

export type GenerateCasStatementAsyncMutationVariables = Types.Exact<{
  userEmailCasAuthDetailsExternalId: Types.Scalars['String']['input'];
  source: Types.Scalars['String']['input'];
}>;


export type GenerateCasStatementAsyncMutation = { __typename?: 'Mutation', generateCasStatementAsync?: { __typename?: 'Outcome', success: boolean } | null };
