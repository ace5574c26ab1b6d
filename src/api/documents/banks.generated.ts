// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, mutationHook, queryHook } from '@/api/hooks';
import * as documents from './banks';

export const GetAllBankAccountsDocument = documents.GetAllBankAccounts as TypedDocumentNode<GetAllBankAccountsQuery, GetAllBankAccountsQueryVariables>;
export const useGetAllBankAccountsQuery = queryHook(GetAllBankAccountsDocument);
export const useGetAllBankAccountsLazyQuery = lazyQueryHook(GetAllBankAccountsDocument);

export const GetAllBankAccountsAndPendingActionsDocument = documents.GetAllBankAccountsAndPendingActions as TypedDocumentNode<GetAllBankAccountsAndPendingActionsQuery, GetAllBankAccountsAndPendingActionsQueryVariables>;
export const useGetAllBankAccountsAndPendingActionsQuery = queryHook(GetAllBankAccountsAndPendingActionsDocument);
export const useGetAllBankAccountsAndPendingActionsLazyQuery = lazyQueryHook(GetAllBankAccountsAndPendingActionsDocument);

export const GetUserAndBankDetailsDocument = documents.GetUserAndBankDetails as TypedDocumentNode<GetUserAndBankDetailsQuery, GetUserAndBankDetailsQueryVariables>;
export const useGetUserAndBankDetailsQuery = queryHook(GetUserAndBankDetailsDocument);
export const useGetUserAndBankDetailsLazyQuery = lazyQueryHook(GetUserAndBankDetailsDocument);

export const AddBankDocument = documents.AddBank as TypedDocumentNode<AddBankMutation, AddBankMutationVariables>;
export const useAddBankMutation = mutationHook(AddBankDocument);

export const DeleteBankDocument = documents.DeleteBank as TypedDocumentNode<DeleteBankMutation, DeleteBankMutationVariables>;
export const useDeleteBankMutation = mutationHook(DeleteBankDocument);

export const MakePrimaryBankDocument = documents.MakePrimaryBank as TypedDocumentNode<MakePrimaryBankMutation, MakePrimaryBankMutationVariables>;
export const useMakePrimaryBankMutation = mutationHook(MakePrimaryBankDocument);

export const RectifyBankDetailsDocument = documents.RectifyBankDetails as TypedDocumentNode<RectifyBankDetailsMutation, RectifyBankDetailsMutationVariables>;
export const useRectifyBankDetailsMutation = mutationHook(RectifyBankDetailsDocument);

export const PlaceBankDetailsRectificationRequestDocument = documents.PlaceBankDetailsRectificationRequest as TypedDocumentNode<PlaceBankDetailsRectificationRequestMutation, PlaceBankDetailsRectificationRequestMutationVariables>;
export const usePlaceBankDetailsRectificationRequestMutation = mutationHook(PlaceBankDetailsRectificationRequestDocument);

export type GetAllBankAccountsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetAllBankAccountsQuery = { __typename?: 'Query', getAllBankAccounts?: Array<{ __typename?: 'BankAccount', id: number, accountNo?: string | null, ifscCode: string, cityOfBank?: string | null, nameOfBank?: string | null, bankCode?: string | null, bank?: string | null, accountType?: string | null, branchName?: string | null, bankLogoUrl?: string | null, primary: boolean, verified?: boolean | null }> | null };

export type GetAllBankAccountsAndPendingActionsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetAllBankAccountsAndPendingActionsQuery = { __typename?: 'Query', pendingActions?: Array<Types.PendingActions> | null, getAllBankAccounts?: Array<{ __typename?: 'BankAccount', id: number, accountNo?: string | null, ifscCode: string, cityOfBank?: string | null, nameOfBank?: string | null, bankCode?: string | null, bank?: string | null, accountType?: string | null, branchName?: string | null, bankLogoUrl?: string | null, primary: boolean, verified?: boolean | null }> | null, userDetails?: { __typename?: 'UserDetails', entity?: { __typename?: 'UserEntity', hasUserInvested?: boolean | null } | null } | null };

export type GetUserAndBankDetailsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetUserAndBankDetailsQuery = { __typename?: 'Query', userDetails?: { __typename?: 'UserDetails', ndmlKycEnabledForUser?: boolean | null, entity?: { __typename?: 'UserEntity', hasUserInvested?: boolean | null, id: string, userPersonalDetails?: { __typename?: 'UserPersonalDetails', fullName?: string | null, phone?: string | null, address?: string | null, dateOfBirth?: string | null, occupationCode?: string | null, pan?: string | null, adhar?: string | null, voterCardNumber?: string | null, drivingLicenseNumber?: string | null, passportNumber?: string | null, email?: string | null, kycStatus?: string | null, kycMode?: string | null, kycIpv?: string | null, nationality?: string | null, pincode?: string | null, state?: string | null, city?: string | null, district?: string | null, country?: string | null, fathersName?: string | null, gender?: Types.Gender | null, maritalStatus?: Types.MaritalStatus | null, nomineeAdded?: boolean | null, nomineeName?: string | null, nomineeRelation?: string | null, nomineeDateOfBirth?: string | null, nomineePercentageShare?: string | null, nomineeIdType?: string | null, nomineeIdValue?: string | null, nomineeEmail?: string | null, nomineePhone?: string | null, nomineeAddress?: string | null, nomineeCity?: string | null, nomineePinCode?: string | null, nominee2Name?: string | null, nominee2Relation?: string | null, nominee2DateOfBirth?: string | null, nominee2PercentageShare?: string | null, nominee2IdType?: string | null, nominee2IdValue?: string | null, nominee2Email?: string | null, nominee2Phone?: string | null, nominee2Address?: string | null, nominee2City?: string | null, nominee2PinCode?: string | null, nominee3Name?: string | null, nominee3Relation?: string | null, nominee3DateOfBirth?: string | null, nominee3PercentageShare?: string | null, nominee3IdType?: string | null, nominee3IdValue?: string | null, nominee3Email?: string | null, nominee3Phone?: string | null, nominee3Address?: string | null, nominee3City?: string | null, nominee3PinCode?: string | null, fathersOrSpouseFirstName?: string | null, fathersOrSpouseMiddleName?: string | null, fathersOrSpouseLastName?: string | null, mothersFirstName?: string | null, mothersMiddleName?: string | null, mothersLastName?: string | null, prefix?: string | null, firstName?: string | null, middleName?: string | null, lastName?: string | null, ckycStatus?: string | null, nomineeOpted?: boolean | null, nomineeIncludedInSOA?: boolean | null, userSignatureStatus?: string | null } | null, userBankDetails?: { __typename?: 'UserBankDetails', accountNo?: string | null, ifscCode?: string | null, cityOfBank?: string | null, nameOfBank?: string | null, bankCode?: string | null, bank?: string | null, accountType?: string | null, branchName?: string | null } | null, userFatcaDetails?: { __typename?: 'UserFatcaDetails', placeOfBirth?: string | null, countryOfBirth?: string | null, annualIncomeCategory?: string | null, isTaxPayerOutsideIndia?: boolean | null, pepStatus?: string | null, sourceOfWealth?: string | null, taxResidenceCountry?: string | null, taxPayerId?: string | null } | null } | null, errors?: { __typename?: 'UserErrors', UserPersonalDetailsDTO?: { __typename?: 'UserPersonalDetailsErrors', fullName?: Array<string> | null, phone?: Array<string> | null, address?: Array<string> | null, dateOfBirth?: Array<string> | null, occupationCode?: Array<string> | null, pan?: Array<string> | null, adhar?: Array<string> | null, voterCardNumber?: Array<string> | null, drivingLicenseNumber?: Array<string> | null, passportNumber?: Array<string> | null, email?: Array<string> | null, kycStatus?: Array<string> | null, kycMode?: Array<string> | null, kycIpv?: Array<string> | null, nationality?: Array<string> | null, pincode?: Array<string> | null, state?: Array<string> | null, city?: Array<string> | null, district?: Array<string> | null, country?: Array<string> | null, fathersName?: Array<string> | null, gender?: Array<string> | null, maritalStatus?: Array<string> | null, nomineeAdded?: Array<string> | null, nomineeName?: Array<string> | null, nomineeRelation?: Array<string> | null, nomineeDateOfBirth?: Array<string> | null, nomineePercentageShare?: Array<string> | null, nomineeIdType?: Array<string> | null, nomineeIdValue?: Array<string> | null, nomineeEmail?: Array<string> | null, nomineePhone?: Array<string> | null, nomineeAddress?: Array<string> | null, nomineeCity?: Array<string> | null, nomineePinCode?: Array<string> | null, nominee2Name?: Array<string> | null, nominee2Relation?: Array<string> | null, nominee2DateOfBirth?: Array<string> | null, nominee2PercentageShare?: Array<string> | null, nominee2IdType?: Array<string> | null, nominee2IdValue?: Array<string> | null, nominee2Email?: Array<string> | null, nominee2Phone?: Array<string> | null, nominee2Address?: Array<string> | null, nominee2City?: Array<string> | null, nominee2PinCode?: Array<string> | null, nominee3Name?: Array<string> | null, nominee3Relation?: Array<string> | null, nominee3DateOfBirth?: Array<string> | null, nominee3PercentageShare?: Array<string> | null, nominee3IdType?: Array<string> | null, nominee3IdValue?: Array<string> | null, nominee3Email?: Array<string> | null, nominee3Phone?: Array<string> | null, nominee3Address?: Array<string> | null, nominee3City?: Array<string> | null, nominee3PinCode?: Array<string> | null, fathersOrSpouseFirstName?: Array<string> | null, fathersOrSpouseMiddleName?: Array<string> | null, fathersOrSpouseLastName?: Array<string> | null, mothersFirstName?: Array<string> | null, mothersMiddleName?: Array<string> | null, mothersLastName?: Array<string> | null, prefix?: Array<string> | null, firstName?: Array<string> | null, middleName?: Array<string> | null, lastName?: Array<string> | null, ckycStatus?: Array<string> | null, nomineeOpted?: Array<string> | null, nomineeIncludedInSOA?: Array<string> | null, userSignatureStatus?: Array<string> | null } | null, UserBankDetailsDTO?: { __typename?: 'UserBankDetailsErrors', accountNo?: Array<string> | null, ifscCode?: Array<string> | null, cityOfBank?: Array<string> | null, nameOfBank?: Array<string> | null, bankCode?: Array<string> | null, bank?: Array<string> | null, accountType?: Array<string> | null, branchName?: Array<string> | null } | null, UserFatcaDetailsDTO?: { __typename?: 'UserFatcaDetailsErrors', placeOfBirth?: Array<string> | null, countryOfBirth?: Array<string> | null, annualIncomeCategory?: Array<string> | null, isTaxPayerOutsideIndia?: Array<string> | null, pepStatus?: Array<string> | null, sourceOfWealth?: Array<string> | null, taxResidenceCountry?: Array<string> | null, taxPayerId?: Array<string> | null } | null } | null } | null, getAllBankAccounts?: Array<{ __typename?: 'BankAccount', id: number, accountNo?: string | null, ifscCode: string }> | null };

export type AddBankMutationVariables = Types.Exact<{
  bankDetails?: Types.InputMaybe<Types.UserBankDetailsInput>;
}>;


export type AddBankMutation = { __typename?: 'Mutation', addBank?: { __typename?: 'Outcome', success: boolean } | null };

export type DeleteBankMutationVariables = Types.Exact<{
  bankDetails?: Types.InputMaybe<Types.UserBankDetailsInput>;
}>;


export type DeleteBankMutation = { __typename?: 'Mutation', deleteBank?: { __typename?: 'Outcome', success: boolean } | null };

export type MakePrimaryBankMutationVariables = Types.Exact<{
  bankDetails?: Types.InputMaybe<Types.UserBankDetailsInput>;
}>;


export type MakePrimaryBankMutation = { __typename?: 'Mutation', makePrimaryBank?: { __typename?: 'Outcome', success: boolean } | null };

export type RectifyBankDetailsMutationVariables = Types.Exact<{
  newData?: Types.InputMaybe<Types.BankDetailRectificationInput>;
}>;


export type RectifyBankDetailsMutation = { __typename?: 'Mutation', rectifyBankDetails?: { __typename?: 'BankRectification', success: boolean, message?: string | null, field?: string | null } | null };

export type PlaceBankDetailsRectificationRequestMutationVariables = Types.Exact<{
  newData?: Types.InputMaybe<Types.BankDetailRectificationInput>;
}>;


export type PlaceBankDetailsRectificationRequestMutation = { __typename?: 'Mutation', placeBankDetailsRectificationRequest?: { __typename?: 'BankRectification', success: boolean, message?: string | null, field?: string | null } | null };
