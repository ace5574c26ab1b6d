// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, mutationHook, queryHook } from '@/api/hooks';
import * as documents from './bankChecks';

export const PennyDropDocument = documents.PennyDrop as TypedDocumentNode<PennyDropMutation, PennyDropMutationVariables>;
export const usePennyDropMutation = mutationHook(PennyDropDocument);

export const InitiatePennyDropDocument = documents.InitiatePennyDrop as TypedDocumentNode<InitiatePennyDropMutation, InitiatePennyDropMutationVariables>;
export const useInitiatePennyDropMutation = mutationHook(InitiatePennyDropDocument);

export const InitiatePennyDropV2Document = documents.InitiatePennyDropV2 as TypedDocumentNode<InitiatePennyDropV2Mutation, InitiatePennyDropV2MutationVariables>;
export const useInitiatePennyDropV2Mutation = mutationHook(InitiatePennyDropV2Document);

export const CheckPennyDropStatusDocument = documents.CheckPennyDropStatus as TypedDocumentNode<CheckPennyDropStatusQuery, CheckPennyDropStatusQueryVariables>;
export const useCheckPennyDropStatusQuery = queryHook(CheckPennyDropStatusDocument);
export const useCheckPennyDropStatusLazyQuery = lazyQueryHook(CheckPennyDropStatusDocument);

export const CheckPennyDropStatusV2Document = documents.CheckPennyDropStatusV2 as TypedDocumentNode<CheckPennyDropStatusV2Query, CheckPennyDropStatusV2QueryVariables>;
export const useCheckPennyDropStatusV2Query = queryHook(CheckPennyDropStatusV2Document);
export const useCheckPennyDropStatusV2LazyQuery = lazyQueryHook(CheckPennyDropStatusV2Document);

export type PennyDropMutationVariables = Types.Exact<{
  userExternalId?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type PennyDropMutation = { __typename?: 'Mutation', pennyDrop?: { __typename?: 'Outcome', success: boolean } | null };

export type InitiatePennyDropMutationVariables = Types.Exact<{
  source?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type InitiatePennyDropMutation = { __typename?: 'Mutation', initiatePennyDrop?: { __typename?: 'PennyDropStart', success?: boolean | null } | null };

export type InitiatePennyDropV2MutationVariables = Types.Exact<{
  bankDetails?: Types.InputMaybe<Types.UserBankDetailsInput>;
}>;


export type InitiatePennyDropV2Mutation = { __typename?: 'Mutation', initiatePennyDropV2?: { __typename?: 'PennyDropStart', success?: boolean | null } | null };

export type CheckPennyDropStatusQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type CheckPennyDropStatusQuery = { __typename?: 'Query', checkPennyDropStatus?: { __typename?: 'PennyDropStatus', bankAccountStatus?: string | null } | null };

export type CheckPennyDropStatusV2QueryVariables = Types.Exact<{
  accountNo?: Types.InputMaybe<Types.Scalars['String']['input']>;
  ifscCode?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type CheckPennyDropStatusV2Query = { __typename?: 'Query', checkPennyDropStatusV2?: { __typename?: 'PennyDropStatus', bankAccountStatus?: string | null } | null };
