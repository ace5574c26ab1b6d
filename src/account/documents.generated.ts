// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, mutationHook, queryHook } from '@/api/hooks';
import * as documents from './documents';

export const GetAppRatingDocument = documents.GetAppRating as TypedDocumentNode<GetAppRatingQuery, GetAppRatingQueryVariables>;
export const useGetAppRatingQuery = queryHook(GetAppRatingDocument);
export const useGetAppRatingLazyQuery = lazyQueryHook(GetAppRatingDocument);

export const UpdateAppRatingDocument = documents.UpdateAppRating as TypedDocumentNode<UpdateAppRatingMutation, UpdateAppRatingMutationVariables>;
export const useUpdateAppRatingMutation = mutationHook(UpdateAppRatingDocument);

export type GetAppRatingQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetAppRatingQuery = { __typename?: 'Query', appRating?: { __typename?: 'AppRating', rating?: number | null, tags?: Array<string | null> | null, feedback?: string | null, updatedAt?: number | null } | null };

export type UpdateAppRatingMutationVariables = Types.Exact<{
  rating?: Types.InputMaybe<Types.Scalars['Float']['input']>;
  tags?: Types.InputMaybe<Array<Types.InputMaybe<Types.Scalars['String']['input']>> | Types.InputMaybe<Types.Scalars['String']['input']>>;
  feedback?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type UpdateAppRatingMutation = { __typename?: 'Mutation', updateAppRating: { __typename?: 'Outcome', success: boolean } };
