// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, queryHook } from '@/api/hooks';
import * as documents from './localState';

/**
 * These fields come back in four places below: `panCard`, and the `frontSide`, `backSide` and
 * `selfi` of the address proof. A helper typed with `FileFieldsFragment` accepts each of them once
 * null is ruled out.
 */
export const FileFieldsFragmentDoc = documents.FileFields as TypedDocumentNode<FileFieldsFragment>;

/**
 * The result type describes what the cache record should look like. Nothing here checks at run
 * time that the record was written in that shape, so a writer that leaves a field out is not
 * caught by this cast.
 */
export const GetFundsToCompareDocument = documents.GetFundsToCompare as TypedDocumentNode<GetFundsToCompareQuery, GetFundsToCompareQueryVariables>;
export const useGetFundsToCompareQuery = queryHook(GetFundsToCompareDocument);
export const useGetFundsToCompareLazyQuery = lazyQueryHook(GetFundsToCompareDocument);

export const GetWatchListCompareFundsDocument = documents.GetWatchListCompareFunds as TypedDocumentNode<GetWatchListCompareFundsQuery, GetWatchListCompareFundsQueryVariables>;
export const useGetWatchListCompareFundsQuery = queryHook(GetWatchListCompareFundsDocument);
export const useGetWatchListCompareFundsLazyQuery = lazyQueryHook(GetWatchListCompareFundsDocument);

export const GetRecentFundsDocument = documents.GetRecentFunds as TypedDocumentNode<GetRecentFundsQuery, GetRecentFundsQueryVariables>;
export const useGetRecentFundsQuery = queryHook(GetRecentFundsDocument);
export const useGetRecentFundsLazyQuery = lazyQueryHook(GetRecentFundsDocument);

export const GetPanCardDocument = documents.GetPanCard as TypedDocumentNode<GetPanCardQuery, GetPanCardQueryVariables>;
export const useGetPanCardQuery = queryHook(GetPanCardDocument);
export const useGetPanCardLazyQuery = lazyQueryHook(GetPanCardDocument);

export const GetAddressProofDocument = documents.GetAddressProof as TypedDocumentNode<GetAddressProofQuery, GetAddressProofQueryVariables>;
export const useGetAddressProofQuery = queryHook(GetAddressProofDocument);
export const useGetAddressProofLazyQuery = lazyQueryHook(GetAddressProofDocument);

export const GetDeepLinkUrlDocument = documents.GetDeepLinkUrl as TypedDocumentNode<GetDeepLinkUrlQuery, GetDeepLinkUrlQueryVariables>;
export const useGetDeepLinkUrlQuery = queryHook(GetDeepLinkUrlDocument);
export const useGetDeepLinkUrlLazyQuery = lazyQueryHook(GetDeepLinkUrlDocument);

export const GetDisplayPicDocument = documents.GetDisplayPic as TypedDocumentNode<GetDisplayPicQuery, GetDisplayPicQueryVariables>;
export const useGetDisplayPicQuery = queryHook(GetDisplayPicDocument);
export const useGetDisplayPicLazyQuery = lazyQueryHook(GetDisplayPicDocument);

export const GetEmailDocument = documents.GetEmail as TypedDocumentNode<GetEmailQuery, GetEmailQueryVariables>;
export const useGetEmailQuery = queryHook(GetEmailDocument);
export const useGetEmailLazyQuery = lazyQueryHook(GetEmailDocument);

export const GetUserExternalIdDocument = documents.GetUserExternalId as TypedDocumentNode<GetUserExternalIdQuery, GetUserExternalIdQueryVariables>;
export const useGetUserExternalIdQuery = queryHook(GetUserExternalIdDocument);
export const useGetUserExternalIdLazyQuery = lazyQueryHook(GetUserExternalIdDocument);

export const GetPersonalDetailsDocument = documents.GetPersonalDetails as TypedDocumentNode<GetPersonalDetailsQuery, GetPersonalDetailsQueryVariables>;
export const useGetPersonalDetailsQuery = queryHook(GetPersonalDetailsDocument);
export const useGetPersonalDetailsLazyQuery = lazyQueryHook(GetPersonalDetailsDocument);

export const GetFinancialDetailsDocument = documents.GetFinancialDetails as TypedDocumentNode<GetFinancialDetailsQuery, GetFinancialDetailsQueryVariables>;
export const useGetFinancialDetailsQuery = queryHook(GetFinancialDetailsDocument);
export const useGetFinancialDetailsLazyQuery = lazyQueryHook(GetFinancialDetailsDocument);

/**
 * The name is `GetPaymentDetails80D` followed by `Document`, which is why two Ds meet.
 */
export const GetPaymentDetails80DDocument = documents.GetPaymentDetails80D as TypedDocumentNode<GetPaymentDetails80DQuery, GetPaymentDetails80DQueryVariables>;
export const useGetPaymentDetails80DQuery = queryHook(GetPaymentDetails80DDocument);
export const useGetPaymentDetails80DLazyQuery = lazyQueryHook(GetPaymentDetails80DDocument);

/**
 * Each field can be null or absent independently, so a non-null file record does not imply that it
 * has a `uri` to display.
 */
export type FileFieldsFragment = { __typename?: 'ImageFile', uri?: string | null, fileName?: string | null, fileType?: string | null, path?: string | null };

/**
 * An index signature of `never` means that the query takes no variables; passing `{ fundId: 1 }`
 * is a type error.
 */
export type GetFundsToCompareQueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * Two layers can be null, the record and its `funds` list, while the entries themselves cannot.
 * `data.comparedFunds?.funds ?? []` covers both layers and can be mapped over without a check on
 * each entry.
 */
export type GetFundsToCompareQuery = { __typename?: 'Query', comparedFunds?: { __typename?: 'FundsToCompare', funds?: Array<{ __typename?: 'FundToCompare', fundId?: number | null, isinCode?: string | null, imageUrl?: string | null, fundName?: string | null }> | null } | null };

export type GetWatchListCompareFundsQueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * Entries have the same `FundToCompare` type name as in `comparedFunds`, but only two of its
 * fields. Because the other two are optional there, TypeScript accepts one of these entries as a
 * compared fund, with `imageUrl` and `fundName` undefined.
 */
export type GetWatchListCompareFundsQuery = { __typename?: 'Query', watchlistCompareFunds?: { __typename?: 'WatchlistFundsToCompare', funds?: Array<{ __typename?: 'FundToCompare', fundId?: number | null, isinCode?: string | null }> | null } | null };

export type GetRecentFundsQueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * Entries carry `productId` where the two comparison lists carry `fundId`, so code shared between
 * the lists cannot read one numeric id for all of them. `isinCode` is the field that all three
 * have in common, and it can be null.
 */
export type GetRecentFundsQuery = { __typename?: 'Query', recentFunds?: { __typename?: 'RecentFunds', funds?: Array<{ __typename?: 'RecentFund', productId?: number | null, fundName?: string | null, isinCode?: string | null, planType?: Types.PlanType | null }> | null } | null };

export type GetPanCardQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetPanCardQuery = { __typename?: 'Query', panCard?: { __typename?: 'ImageFile', uri?: string | null, fileName?: string | null, fileType?: string | null, path?: string | null } | null };

export type GetAddressProofQueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * `selfi` and `proofDocumentExipryDate` must be used exactly as they stand, because the query
 * selects the cached record by these names. The three images are nullable one by one, so a record
 * can have a front side and no back side.
 */
export type GetAddressProofQuery = { __typename?: 'Query', addressProofs?: { __typename?: 'AddressProof', type?: string | null, address?: string | null, idNumber?: string | null, proofDocumentExipryDate?: string | null, frontSide?: { __typename?: 'ImageFile', uri?: string | null, fileName?: string | null, fileType?: string | null, path?: string | null } | null, backSide?: { __typename?: 'ImageFile', uri?: string | null, fileName?: string | null, fileType?: string | null, path?: string | null } | null, selfi?: { __typename?: 'ImageFile', uri?: string | null, fileName?: string | null, fileType?: string | null, path?: string | null } | null } | null };

export type GetDeepLinkUrlQueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * The result is a bare string without a wrapper object. An empty string and null are different
 * values here, and a truthiness test treats both as absent.
 */
export type GetDeepLinkUrlQuery = { __typename?: 'Query', deepLinkUrl?: string | null };

export type GetDisplayPicQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetDisplayPicQuery = { __typename?: 'Query', displayPic?: string | null };

export type GetEmailQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetEmailQuery = { __typename?: 'Query', email?: string | null };

export type GetUserExternalIdQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetUserExternalIdQuery = { __typename?: 'Query', userExternalId?: string | null };

export type GetPersonalDetailsQueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * Null applies to the record as a whole. Once `personalDetails` is non-null its five fields are
 * required, and 0 for `son` or `daughter` is an ordinary value, so test the record for presence
 * and not the numbers.
 */
export type GetPersonalDetailsQuery = { __typename?: 'Query', personalDetails?: { __typename?: 'PersonalDetail', incomeRange: string, age: number, gender: string, son: number, daughter: number } | null };

export type GetFinancialDetailsQueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * The amounts inside the record cannot be null, so an amount that was never filled in has no value
 * of its own to distinguish it from 0. Only a missing record shows up as null.
 */
export type GetFinancialDetailsQuery = { __typename?: 'Query', financialDetails?: { __typename?: 'FinancialDetail', homeLoanPrincipalRepaid: number, schoolFees: number, epf: number } | null };

export type GetPaymentDetails80DQueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * Premium and check-up amounts come in three pairs: one without a suffix, one
 * `ForSpouseAndChildren` and one `ForParents`. These six and the four ages are required numbers,
 * so a writer has to supply the whole record at once. `selectedFamilyMember` is an open string, so
 * the compiler does not catch a misspelt value.
 */
export type GetPaymentDetails80DQuery = { __typename?: 'Query', paymentDetails80D?: { __typename?: 'PaymentDetails80D', age: number, spouseAge: number, motherAge: number, fatherAge: number, healthInsurancePremiumPaid: number, preventiveHealthCheckupAmount: number, healthInsurancePremiumPaidForSpouseAndChildren: number, preventiveHealthCheckupAmountForSpouseAndChildren: number, healthInsurancePremiumPaidForParents: number, preventiveHealthCheckupAmountForParents: number, selectedFamilyMember: string } | null };
