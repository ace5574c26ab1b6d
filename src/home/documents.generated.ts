// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, queryHook } from '@/api/hooks';
import * as documents from './documents';

export const AppShortcutFieldsFragmentDoc = documents.AppShortcutFields as TypedDocumentNode<AppShortcutFieldsFragment>;

export const GetAppShortcutsDocument = documents.GetAppShortcuts as TypedDocumentNode<GetAppShortcutsQuery, GetAppShortcutsQueryVariables>;
export const useGetAppShortcutsQuery = queryHook(GetAppShortcutsDocument);
export const useGetAppShortcutsLazyQuery = lazyQueryHook(GetAppShortcutsDocument);

export type AppShortcutFieldsFragment = { __typename?: 'AppShortcuts', data?: { __typename?: 'AppShortcutsData', appShortcutsData?: Array<{ __typename?: 'AppShortcut', url?: string | null, title?: string | null } | null> | null } | null };

export type GetAppShortcutsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetAppShortcutsQuery = { __typename?: 'Query', appShortcuts?: { __typename?: 'AppShortcuts', data?: { __typename?: 'AppShortcutsData', appShortcutsData?: Array<{ __typename?: 'AppShortcut', url?: string | null, title?: string | null } | null> | null } | null } | null };
