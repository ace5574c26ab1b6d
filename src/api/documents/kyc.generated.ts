// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, mutationHook, queryHook } from '@/api/hooks';
import * as documents from './kyc';

/**
 * The cast changes only the static type; at run time this is the same object that `kyc.ts`
 * exports. TypeScript does not compare the fragment's text with the type, so a field added to one
 * and not the other goes unnoticed by the compiler.
 */
export const KycFieldsFragmentDoc = documents.KYCFields as TypedDocumentNode<KycFieldsFragment>;

export const GetPendingActionsAndKycStatusDocument = documents.GetPendingActionsAndKycStatus as TypedDocumentNode<GetPendingActionsAndKycStatusQuery, GetPendingActionsAndKycStatusQueryVariables>;
/**
 * The hooks are built once, when the module loads, and both share the document above. Building
 * them inside a component would create a new function on each render.
 */
export const useGetPendingActionsAndKycStatusQuery = queryHook(GetPendingActionsAndKycStatusDocument);
export const useGetPendingActionsAndKycStatusLazyQuery = lazyQueryHook(GetPendingActionsAndKycStatusDocument);

export const GetPendingActionsAndKycStatusv2Document = documents.GetPendingActionsAndKycStatusv2 as TypedDocumentNode<GetPendingActionsAndKycStatusv2Query, GetPendingActionsAndKycStatusv2QueryVariables>;
export const useGetPendingActionsAndKycStatusv2Query = queryHook(GetPendingActionsAndKycStatusv2Document);
export const useGetPendingActionsAndKycStatusv2LazyQuery = lazyQueryHook(GetPendingActionsAndKycStatusv2Document);

/**
 * The casing differs on the two sides: the source exports `GetKYCForPan`, while the generated
 * names use `Kyc`. Search for both spellings when renaming.
 */
export const GetKycForPanDocument = documents.GetKYCForPan as TypedDocumentNode<GetKycForPanQuery, GetKycForPanQueryVariables>;
export const useGetKycForPanQuery = queryHook(GetKycForPanDocument);
export const useGetKycForPanLazyQuery = lazyQueryHook(GetKycForPanDocument);

export const GetKycTrackingDetailsDocument = documents.GetKycTrackingDetails as TypedDocumentNode<GetKycTrackingDetailsQuery, GetKycTrackingDetailsQueryVariables>;
export const useGetKycTrackingDetailsQuery = queryHook(GetKycTrackingDetailsDocument);
export const useGetKycTrackingDetailsLazyQuery = lazyQueryHook(GetKycTrackingDetailsDocument);

export const UploadKycDocsDocument = documents.UploadKycDocs as TypedDocumentNode<UploadKycDocsMutation, UploadKycDocsMutationVariables>;
export const useUploadKycDocsMutation = mutationHook(UploadKycDocsDocument);

export type KycFieldsFragment = { __typename?: 'KYC', pan?: string | null, cKycStatus?: string | null, latestDocSubmissionTime?: string | null };

export type GetPendingActionsAndKycStatusQueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * The fields of `KYCFields` are written out inside `kyc`, so a non-null `kyc` can be passed
 * directly where a `KycFieldsFragment` is expected.
 */
export type GetPendingActionsAndKycStatusQuery = { __typename?: 'Query', pendingActions?: Array<Types.PendingActions> | null, kyc?: { __typename?: 'KYC', pan?: string | null, cKycStatus?: string | null, latestDocSubmissionTime?: string | null } | null };

export type GetPendingActionsAndKycStatusv2QueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * The two `kycStatus` fields have different types: `CurrentKycStatus` under `kycStatusv2` and a
 * plain string under `ndmlKycDetailsForUser`. Either parent can be null on its own, so a check on
 * one says nothing about the other.
 */
export type GetPendingActionsAndKycStatusv2Query = { __typename?: 'Query', pendingActions?: Array<Types.PendingActions> | null, kycStatusv2?: { __typename?: 'KycStatusV2', kycStatus?: Types.CurrentKycStatus | null } | null, ndmlKycDetailsForUser?: { __typename?: 'NdmlKycDetails', kycStatus?: string | null } | null };

export type GetKycForPanQueryVariables = Types.Exact<{
  /**
   * This is the one required variable in the module, matching `String!` in the query; leaving it
   * out or passing null fails type checking.
   */
  pan: Types.Scalars['String']['input'];
}>;


export type GetKycForPanQuery = { __typename?: 'Query', kycFromNDML?: { __typename?: 'RegisteredKyc', pan?: string | null, kycStatus?: string | null, panHolderName?: string | null } | null };

export type GetKycTrackingDetailsQueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * `mileStones` can be null and so can each entry, so code that maps over the list has to skip null
 * entries before it reads `step` or `status`.
 */
export type GetKycTrackingDetailsQuery = { __typename?: 'Query', trackKycStatus?: { __typename?: 'KycTracking', overallStatus?: Types.SimplifiedKycTrackStatus | null, title?: string | null, subTitle?: string | null, reupload?: boolean | null, mileStones?: Array<{ __typename?: 'KycMileStone', step?: Types.KycTrackerStep | null, status?: Types.SimplifiedKycTrackStatus | null, title?: string | null, subTitle?: string | null, description?: string | null } | null> | null } | null };

export type UploadKycDocsMutationVariables = Types.Exact<{
  kycDocs?: Types.InputMaybe<Types.KycDocsInput>;
}>;


/**
 * `success` is a plain boolean only once the outer `uploadKycDocs` is known to be non-null;
 * `data.uploadKycDocs?.success` gives true, false or undefined.
 */
export type UploadKycDocsMutation = { __typename?: 'Mutation', uploadKycDocs?: { __typename?: 'Outcome', success: boolean } | null };
