// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, queryHook } from '@/api/hooks';
import * as documents from './documents';

export const StoriesListDocument = documents.GetStoriesList as TypedDocumentNode<StoriesListQuery, StoriesListQueryVariables>;
export const useStoriesListQuery = queryHook(StoriesListDocument);
export const useStoriesListLazyQuery = lazyQueryHook(StoriesListDocument);

export const GetStoryDocument = documents.GetStory as TypedDocumentNode<GetStoryQuery, GetStoryQueryVariables>;
export const useGetStoryQuery = queryHook(GetStoryDocument);
export const useGetStoryLazyQuery = lazyQueryHook(GetStoryDocument);

export const GetAllStoriesDocument = documents.GetAllStories as TypedDocumentNode<GetAllStoriesQuery, GetAllStoriesQueryVariables>;
export const useGetAllStoriesQuery = queryHook(GetAllStoriesDocument);
export const useGetAllStoriesLazyQuery = lazyQueryHook(GetAllStoriesDocument);

export type StoriesListQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type StoriesListQuery = { __typename?: 'Query', storiesList?: Array<{ __typename?: 'StoryListEntry', storyId: number, title?: string | null, icon?: string | null } | null> | null };

export type GetStoryQueryVariables = Types.Exact<{
  storyId?: Types.InputMaybe<Types.Scalars['Int']['input']>;
}>;


export type GetStoryQuery = { __typename?: 'Query', getStory?: { __typename?: 'Story', storyId: number, backgroundColor?: string | null, textColor?: string | null, indicatorIcon?: string | null, timePerPage?: number | null, actions?: Array<{ __typename?: 'StoryActions', primary?: { __typename?: 'StoryAction', text?: string | null, target?: string | null, type?: string | null, textColor?: string | null, buttonColor?: string | null, buttonBackgroundColor?: string | null, leftIcon?: string | null, data?: { __typename?: 'StoryActionData', collectionId?: string | null, collectionTarget?: string | null, deeplink?: string | null } | null } | null, secondary?: { __typename?: 'StoryAction', text?: string | null, target?: string | null, type?: string | null, textColor?: string | null, buttonColor?: string | null, buttonBackgroundColor?: string | null, leftIcon?: string | null, data?: { __typename?: 'StoryActionData', collectionId?: string | null, collectionTarget?: string | null, deeplink?: string | null } | null } | null } | null> | null, pages?: Array<{ __typename?: 'StoryPage', backgroundImage?: string | null, components?: Array<{ __typename?: 'StoryComponent', type?: string | null, url?: string | null, description?: string | null, bullets?: Array<{ __typename?: 'StoryBullet', description?: string | null } | null> | null } | null> | null } | null> | null, cta?: { __typename?: 'StoryCta', text?: string | null, target?: string | null, data?: { __typename?: 'StoryActionData', collectionId?: string | null, collectionTarget?: string | null } | null } | null } | null };

export type GetAllStoriesQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetAllStoriesQuery = { __typename?: 'Query', getAllStories?: Array<{ __typename?: 'Story', storyId: number, backgroundColor?: string | null, textColor?: string | null, indicatorIcon?: string | null, timePerPage?: number | null, pages?: Array<{ __typename?: 'StoryPage', backgroundImage?: string | null, components?: Array<{ __typename?: 'StoryComponent', type?: string | null, url?: string | null, description?: string | null, bullets?: Array<{ __typename?: 'StoryBullet', description?: string | null } | null> | null } | null> | null } | null> | null, cta?: { __typename?: 'StoryCta', text?: string | null, target?: string | null, data?: { __typename?: 'StoryActionData', collectionId?: string | null, collectionTarget?: string | null } | null } | null } | null> | null };
