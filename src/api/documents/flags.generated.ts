// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, queryHook } from '@/api/hooks';
import * as documents from './flags';

export const GetAbFlagsForAppDocument = documents.GetAbFlagsForApp as TypedDocumentNode<GetAbFlagsForAppQuery, GetAbFlagsForAppQueryVariables>;
export const useGetAbFlagsForAppQuery = queryHook(GetAbFlagsForAppDocument);
export const useGetAbFlagsForAppLazyQuery = lazyQueryHook(GetAbFlagsForAppDocument);

export const GetAbFlagByNameDocument = documents.GetAbFlagByName as TypedDocumentNode<GetAbFlagByNameQuery, GetAbFlagByNameQueryVariables>;
export const useGetAbFlagByNameQuery = queryHook(GetAbFlagByNameDocument);
export const useGetAbFlagByNameLazyQuery = lazyQueryHook(GetAbFlagByNameDocument);

export type GetAbFlagsForAppQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetAbFlagsForAppQuery = { __typename?: 'Query', abFlagsForApp?: { __typename?: 'AbFlags', abValues?: unknown | null } | null };

export type GetAbFlagByNameQueryVariables = Types.Exact<{
  flag: Types.Scalars['String']['input'];
}>;


export type GetAbFlagByNameQuery = { __typename?: 'Query', getAbFlagByName?: { __typename?: 'AbFlag', abValue?: unknown | null } | null };
