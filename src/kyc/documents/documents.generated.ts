// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, queryHook } from '@/api/hooks';
import * as documents from './documents';

export const GetMinMandateAmtDocument = documents.GetMinMandateAmt as TypedDocumentNode<GetMinMandateAmtQuery, GetMinMandateAmtQueryVariables>;
export const useGetMinMandateAmtQuery = queryHook(GetMinMandateAmtDocument);
export const useGetMinMandateAmtLazyQuery = lazyQueryHook(GetMinMandateAmtDocument);

export type GetMinMandateAmtQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetMinMandateAmtQuery = { __typename?: 'Query', minMandateAmt?: number | null };
