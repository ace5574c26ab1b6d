// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, queryHook } from '@/api/hooks';
import * as documents from './documents';

export const VontraPacksFieldsFragmentDoc = documents.VontraPacksFields as TypedDocumentNode<VontraPacksFieldsFragment>;

export const GetVontraPacksDocument = documents.GetVontraPacks as TypedDocumentNode<GetVontraPacksQuery, GetVontraPacksQueryVariables>;
export const useGetVontraPacksQuery = queryHook(GetVontraPacksDocument);
export const useGetVontraPacksLazyQuery = lazyQueryHook(GetVontraPacksDocument);

export type VontraPacksFieldsFragment = { __typename?: 'VontraPacksResponse', packs?: Array<{ __typename?: 'VontraPack', id: string, name?: string | null, description?: string | null, returnsLabel?: string | null, returnsPercent?: string | null, fundImages?: Array<string | null> | null, action?: string | null } | null> | null };

export type GetVontraPacksQueryVariables = Types.Exact<{
  hitsPerPage: Types.Scalars['Int']['input'];
  maxFundImages: Types.Scalars['Int']['input'];
}>;


export type GetVontraPacksQuery = { __typename?: 'Query', getVontraPacks?: { __typename?: 'VontraPacksResponse', packs?: Array<{ __typename?: 'VontraPack', id: string, name?: string | null, description?: string | null, returnsLabel?: string | null, returnsPercent?: string | null, fundImages?: Array<string | null> | null, action?: string | null } | null> | null } | null };
