// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, queryHook } from '@/api/hooks';
import * as documents from './faq';

export const FaqFieldsFragmentDoc = documents.FAQFields as TypedDocumentNode<FaqFieldsFragment>;

export const GetFaqDocument = documents.GetFAQ as TypedDocumentNode<GetFaqQuery, GetFaqQueryVariables>;
export const useGetFaqQuery = queryHook(GetFaqDocument);
export const useGetFaqLazyQuery = lazyQueryHook(GetFaqDocument);

export const GetFaqByCategoryDocument = documents.GetFAQByCategory as TypedDocumentNode<GetFaqByCategoryQuery, GetFaqByCategoryQueryVariables>;
export const useGetFaqByCategoryQuery = queryHook(GetFaqByCategoryDocument);
export const useGetFaqByCategoryLazyQuery = lazyQueryHook(GetFaqByCategoryDocument);

export type FaqFieldsFragment = { __typename?: 'FAQ', section: string, categories: Array<{ __typename?: 'FaqCategory', category: string, questions: Array<{ __typename?: 'FaqQuestion', question: string, answer: string }> }> };

export type GetFaqQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetFaqQuery = { __typename?: 'Query', faq: Array<{ __typename?: 'FAQ', section: string, categories: Array<{ __typename?: 'FaqCategory', category: string, questions: Array<{ __typename?: 'FaqQuestion', question: string, answer: string }> }> }> };

export type GetFaqByCategoryQueryVariables = Types.Exact<{
  sectionId: Types.Scalars['String']['input'];
  categoryId: Types.Scalars['String']['input'];
}>;


export type GetFaqByCategoryQuery = { __typename?: 'Query', faqByCategory?: { __typename?: 'FaqCategory', category: string, questions: Array<{ __typename?: 'FaqQuestion', question: string, answer: string }> } | null };
