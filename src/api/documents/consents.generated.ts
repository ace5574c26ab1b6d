// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { mutationHook } from '@/api/hooks';
import * as documents from './consents';

export const AddOrUpdateConsentsDocument = documents.AddOrUpdateConsents as TypedDocumentNode<AddOrUpdateConsentsMutation, AddOrUpdateConsentsMutationVariables>;
export const useAddOrUpdateConsentsMutation = mutationHook(AddOrUpdateConsentsDocument);

export type AddOrUpdateConsentsMutationVariables = Types.Exact<{
  consentRequests?: Types.InputMaybe<Array<Types.InputMaybe<Types.ConsentRequests>> | Types.InputMaybe<Types.ConsentRequests>>;
}>;


export type AddOrUpdateConsentsMutation = { __typename?: 'Mutation', addOrUpdateConsents?: { __typename?: 'Outcome', success: boolean } | null };
