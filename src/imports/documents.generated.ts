// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, queryHook } from '@/api/hooks';
import * as documents from './documents';

export const EmailElssReportsDocument = documents.EmailElssReports as TypedDocumentNode<EmailElssReportsQuery, EmailElssReportsQueryVariables>;
export const useEmailElssReportsQuery = queryHook(EmailElssReportsDocument);
export const useEmailElssReportsLazyQuery = lazyQueryHook(EmailElssReportsDocument);

export type EmailElssReportsQueryVariables = Types.Exact<{
  financialYear?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type EmailElssReportsQuery = { __typename?: 'Query', emailElssReports?: { __typename?: 'Outcome', success: boolean } | null };
