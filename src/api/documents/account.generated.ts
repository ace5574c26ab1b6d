// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, mutationHook, queryHook } from '@/api/hooks';
import * as documents from './account';

export const LoginAndGetVerifiedContactsDocument = documents.LoginAndGetVerifiedContacts as TypedDocumentNode<LoginAndGetVerifiedContactsMutation, LoginAndGetVerifiedContactsMutationVariables>;
export const useLoginAndGetVerifiedContactsMutation = mutationHook(LoginAndGetVerifiedContactsDocument);

export const RegisterDocument = documents.RegisterUser as TypedDocumentNode<RegisterMutation, RegisterMutationVariables>;
export const useRegisterMutation = mutationHook(RegisterDocument);

export const LoginUsingGoogleDocument = documents.LoginUsingGoogle as TypedDocumentNode<LoginUsingGoogleMutation, LoginUsingGoogleMutationVariables>;
export const useLoginUsingGoogleMutation = mutationHook(LoginUsingGoogleDocument);

export const LoginUsingAppleDocument = documents.LoginUsingApple as TypedDocumentNode<LoginUsingAppleMutation, LoginUsingAppleMutationVariables>;
export const useLoginUsingAppleMutation = mutationHook(LoginUsingAppleDocument);

export const VerifyUserDocument = documents.VerifyUser as TypedDocumentNode<VerifyUserQuery, VerifyUserQueryVariables>;
export const useVerifyUserQuery = queryHook(VerifyUserDocument);
export const useVerifyUserLazyQuery = lazyQueryHook(VerifyUserDocument);

export const MapUserDocument = documents.MapUser as TypedDocumentNode<MapUserMutation, MapUserMutationVariables>;
export const useMapUserMutation = mutationHook(MapUserDocument);

export const GetMappedUserDocument = documents.GetMappedUser as TypedDocumentNode<GetMappedUserQuery, GetMappedUserQueryVariables>;
export const useGetMappedUserQuery = queryHook(GetMappedUserDocument);
export const useGetMappedUserLazyQuery = lazyQueryHook(GetMappedUserDocument);

export const AddContactAndSendOtpDocument = documents.SendOtp as TypedDocumentNode<AddContactAndSendOtpMutation, AddContactAndSendOtpMutationVariables>;
export const useAddContactAndSendOtpMutation = mutationHook(AddContactAndSendOtpDocument);

export const VerifyOtpV2Document = documents.VerifyOtpV2 as TypedDocumentNode<VerifyOtpV2Mutation, VerifyOtpV2MutationVariables>;
export const useVerifyOtpV2Mutation = mutationHook(VerifyOtpV2Document);

export const SendOtpWhatsAppDocument = documents.SendOtpWhatsApp as TypedDocumentNode<SendOtpWhatsAppMutation, SendOtpWhatsAppMutationVariables>;
export const useSendOtpWhatsAppMutation = mutationHook(SendOtpWhatsAppDocument);

export const SendOtpIvrDocument = documents.SendOtpIvr as TypedDocumentNode<SendOtpIvrMutation, SendOtpIvrMutationVariables>;
export const useSendOtpIvrMutation = mutationHook(SendOtpIvrDocument);

export const ForgetPasswordDocument = documents.ForgotPassword as TypedDocumentNode<ForgetPasswordMutation, ForgetPasswordMutationVariables>;
export const useForgetPasswordMutation = mutationHook(ForgetPasswordDocument);

export const ResetPasswordDocument = documents.ResetPassword as TypedDocumentNode<ResetPasswordMutation, ResetPasswordMutationVariables>;
export const useResetPasswordMutation = mutationHook(ResetPasswordDocument);

export const ChangePasswordDocument = documents.ChangePasswordQuery as TypedDocumentNode<ChangePasswordMutation, ChangePasswordMutationVariables>;
export const useChangePasswordMutation = mutationHook(ChangePasswordDocument);

export const UpdateFcmTokenDocument = documents.UpdateFcmToken as TypedDocumentNode<UpdateFcmTokenMutation, UpdateFcmTokenMutationVariables>;
export const useUpdateFcmTokenMutation = mutationHook(UpdateFcmTokenDocument);

export const DeleteFcmTokenDocument = documents.DeleteFcmToken as TypedDocumentNode<DeleteFcmTokenMutation, DeleteFcmTokenMutationVariables>;
export const useDeleteFcmTokenMutation = mutationHook(DeleteFcmTokenDocument);

export const GetUserDetailsDocument = documents.GetUserDetails as TypedDocumentNode<GetUserDetailsQuery, GetUserDetailsQueryVariables>;
export const useGetUserDetailsQuery = queryHook(GetUserDetailsDocument);
export const useGetUserDetailsLazyQuery = lazyQueryHook(GetUserDetailsDocument);

export const GetUserDetailsAndPendingActionsDocument = documents.GetUserDetailsAndPendingActions as TypedDocumentNode<GetUserDetailsAndPendingActionsQuery, GetUserDetailsAndPendingActionsQueryVariables>;
export const useGetUserDetailsAndPendingActionsQuery = queryHook(GetUserDetailsAndPendingActionsDocument);
export const useGetUserDetailsAndPendingActionsLazyQuery = lazyQueryHook(GetUserDetailsAndPendingActionsDocument);

export const GetPendingActionsDocument = documents.GetPendingActions as TypedDocumentNode<GetPendingActionsQuery, GetPendingActionsQueryVariables>;
export const useGetPendingActionsQuery = queryHook(GetPendingActionsDocument);
export const useGetPendingActionsLazyQuery = lazyQueryHook(GetPendingActionsDocument);

export const UpdateUserDetailDocument = documents.UpdateUserDetail as TypedDocumentNode<UpdateUserDetailMutation, UpdateUserDetailMutationVariables>;
export const useUpdateUserDetailMutation = mutationHook(UpdateUserDetailDocument);

export const GetPendingActionsAndAddressDetailsDocument = documents.GetPendingActionsAndAddressDetails as TypedDocumentNode<GetPendingActionsAndAddressDetailsQuery, GetPendingActionsAndAddressDetailsQueryVariables>;
export const useGetPendingActionsAndAddressDetailsQuery = queryHook(GetPendingActionsAndAddressDetailsDocument);
export const useGetPendingActionsAndAddressDetailsLazyQuery = lazyQueryHook(GetPendingActionsAndAddressDetailsDocument);

export const GetUserDetailsSummaryDocument = documents.GetUserDetailsSummary as TypedDocumentNode<GetUserDetailsSummaryQuery, GetUserDetailsSummaryQueryVariables>;
export const useGetUserDetailsSummaryQuery = queryHook(GetUserDetailsSummaryDocument);
export const useGetUserDetailsSummaryLazyQuery = lazyQueryHook(GetUserDetailsSummaryDocument);

export type LoginAndGetVerifiedContactsMutationVariables = Types.Exact<{
  email: Types.Scalars['String']['input'];
  password: Types.Scalars['String']['input'];
}>;


export type LoginAndGetVerifiedContactsMutation = { __typename?: 'Mutation', loginAndGetVerifiedContacts: { __typename?: 'SignIn', sessionId?: string | null, userId?: string | null, phoneNo?: string | null } };

export type RegisterMutationVariables = Types.Exact<{
  email: Types.Scalars['String']['input'];
  password: Types.Scalars['String']['input'];
}>;


export type RegisterMutation = { __typename?: 'Mutation', register: { __typename?: 'SignIn', sessionId?: string | null, userId?: string | null, externalId?: string | null } };

export type LoginUsingGoogleMutationVariables = Types.Exact<{
  idToken: Types.Scalars['String']['input'];
  clientId: Types.Scalars['String']['input'];
}>;


export type LoginUsingGoogleMutation = { __typename?: 'Mutation', loginUsingGoogle: { __typename?: 'SignIn', sessionId?: string | null, userId?: string | null, phoneNo?: string | null, externalId?: string | null, newAccountCreated?: boolean | null } };

export type LoginUsingAppleMutationVariables = Types.Exact<{
  nonce: Types.Scalars['String']['input'];
  user: Types.Scalars['String']['input'];
  jwtToken: Types.Scalars['String']['input'];
  email: Types.Scalars['String']['input'];
  authorisationCode: Types.Scalars['String']['input'];
}>;


export type LoginUsingAppleMutation = { __typename?: 'Mutation', loginUsingApple: { __typename?: 'SignIn', sessionId?: string | null, userId?: string | null, phoneNo?: string | null, externalId?: string | null, newAccountCreated?: boolean | null } };

export type VerifyUserQueryVariables = Types.Exact<{
  username?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type VerifyUserQuery = { __typename?: 'Query', verifyUser: { __typename?: 'VerifiedUser', success: boolean, externalId?: string | null } };

export type MapUserMutationVariables = Types.Exact<{
  email: Types.Scalars['String']['input'];
  emailExternalId: Types.Scalars['String']['input'];
  phoneNo: Types.Scalars['String']['input'];
  phoneNoExternalId: Types.Scalars['String']['input'];
}>;


export type MapUserMutation = { __typename?: 'Mutation', mapUser: { __typename?: 'Outcome', success: boolean } };

export type GetMappedUserQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetMappedUserQuery = { __typename?: 'Query', getMappedUser?: { __typename?: 'MappedUser', phoneNo?: string | null } | null };

export type AddContactAndSendOtpMutationVariables = Types.Exact<{
  userId?: Types.InputMaybe<Types.Scalars['String']['input']>;
  contactDetail?: Types.InputMaybe<Types.Scalars['String']['input']>;
  countryCode?: Types.InputMaybe<Types.Scalars['String']['input']>;
  phoneNumber?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type AddContactAndSendOtpMutation = { __typename?: 'Mutation', addContactAndSendOtp: { __typename?: 'Outcome', success: boolean } };

export type VerifyOtpV2MutationVariables = Types.Exact<{
  token?: Types.InputMaybe<Types.Scalars['String']['input']>;
  countryCode?: Types.InputMaybe<Types.Scalars['String']['input']>;
  phoneNumber?: Types.InputMaybe<Types.Scalars['String']['input']>;
  userId?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type VerifyOtpV2Mutation = { __typename?: 'Mutation', verifyOtpV2: { __typename?: 'Verification', verificationStatus?: string | null } };

export type SendOtpWhatsAppMutationVariables = Types.Exact<{
  countryCode?: Types.InputMaybe<Types.Scalars['String']['input']>;
  phoneNumber?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type SendOtpWhatsAppMutation = { __typename?: 'Mutation', sendOtpWhatsApp: { __typename?: 'SentCode', validTill?: string | null, requestId?: string | null, success: boolean } };

export type SendOtpIvrMutationVariables = Types.Exact<{
  countryCode?: Types.InputMaybe<Types.Scalars['String']['input']>;
  phoneNumber?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type SendOtpIvrMutation = { __typename?: 'Mutation', sendOtpIvr: { __typename?: 'SentCode', validTill?: string | null, requestId?: string | null, success: boolean } };

export type ForgetPasswordMutationVariables = Types.Exact<{
  email?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type ForgetPasswordMutation = { __typename?: 'Mutation', forgetPassword: { __typename?: 'Outcome', success: boolean } };

export type ResetPasswordMutationVariables = Types.Exact<{
  userId?: Types.InputMaybe<Types.Scalars['String']['input']>;
  username?: Types.InputMaybe<Types.Scalars['String']['input']>;
  password?: Types.InputMaybe<Types.Scalars['String']['input']>;
  token?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type ResetPasswordMutation = { __typename?: 'Mutation', resetPassword: { __typename?: 'Outcome', success: boolean } };

export type ChangePasswordMutationVariables = Types.Exact<{
  username?: Types.InputMaybe<Types.Scalars['String']['input']>;
  oldPassword?: Types.InputMaybe<Types.Scalars['String']['input']>;
  newPassword?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type ChangePasswordMutation = { __typename?: 'Mutation', changePassword: { __typename?: 'Outcome', success: boolean } };

export type UpdateFcmTokenMutationVariables = Types.Exact<{
  fcmToken?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type UpdateFcmTokenMutation = { __typename?: 'Mutation', updateFcmToken: { __typename?: 'Outcome', success: boolean } };

export type DeleteFcmTokenMutationVariables = Types.Exact<{ [key: string]: never; }>;


export type DeleteFcmTokenMutation = { __typename?: 'Mutation', deleteFcmToken: { __typename?: 'Outcome', success: boolean } };

export type GetUserDetailsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetUserDetailsQuery = { __typename?: 'Query', userDetails?: { __typename?: 'UserDetails', ndmlKycEnabledForUser?: boolean | null, entity?: { __typename?: 'UserEntity', hasUserInvested?: boolean | null, id: string, userPersonalDetails?: { __typename?: 'UserPersonalDetails', fullName?: string | null, phone?: string | null, address?: string | null, dateOfBirth?: string | null, occupationCode?: string | null, pan?: string | null, adhar?: string | null, voterCardNumber?: string | null, drivingLicenseNumber?: string | null, passportNumber?: string | null, email?: string | null, kycStatus?: string | null, kycMode?: string | null, kycIpv?: string | null, nationality?: string | null, pincode?: string | null, state?: string | null, city?: string | null, district?: string | null, country?: string | null, fathersName?: string | null, gender?: Types.Gender | null, maritalStatus?: Types.MaritalStatus | null, nomineeAdded?: boolean | null, nomineeName?: string | null, nomineeRelation?: string | null, nomineeDateOfBirth?: string | null, nomineePercentageShare?: string | null, nomineeIdType?: string | null, nomineeIdValue?: string | null, nomineeEmail?: string | null, nomineePhone?: string | null, nomineeAddress?: string | null, nomineeCity?: string | null, nomineePinCode?: string | null, nominee2Name?: string | null, nominee2Relation?: string | null, nominee2DateOfBirth?: string | null, nominee2PercentageShare?: string | null, nominee2IdType?: string | null, nominee2IdValue?: string | null, nominee2Email?: string | null, nominee2Phone?: string | null, nominee2Address?: string | null, nominee2City?: string | null, nominee2PinCode?: string | null, nominee3Name?: string | null, nominee3Relation?: string | null, nominee3DateOfBirth?: string | null, nominee3PercentageShare?: string | null, nominee3IdType?: string | null, nominee3IdValue?: string | null, nominee3Email?: string | null, nominee3Phone?: string | null, nominee3Address?: string | null, nominee3City?: string | null, nominee3PinCode?: string | null, fathersOrSpouseFirstName?: string | null, fathersOrSpouseMiddleName?: string | null, fathersOrSpouseLastName?: string | null, mothersFirstName?: string | null, mothersMiddleName?: string | null, mothersLastName?: string | null, prefix?: string | null, firstName?: string | null, middleName?: string | null, lastName?: string | null, ckycStatus?: string | null, nomineeOpted?: boolean | null, nomineeIncludedInSOA?: boolean | null, userSignatureStatus?: string | null } | null, userBankDetails?: { __typename?: 'UserBankDetails', accountNo?: string | null, ifscCode?: string | null, cityOfBank?: string | null, nameOfBank?: string | null, bankCode?: string | null, bank?: string | null, accountType?: string | null, branchName?: string | null } | null, userFatcaDetails?: { __typename?: 'UserFatcaDetails', placeOfBirth?: string | null, countryOfBirth?: string | null, annualIncomeCategory?: string | null, isTaxPayerOutsideIndia?: boolean | null, pepStatus?: string | null, sourceOfWealth?: string | null, taxResidenceCountry?: string | null, taxPayerId?: string | null } | null } | null, errors?: { __typename?: 'UserErrors', UserPersonalDetailsDTO?: { __typename?: 'UserPersonalDetailsErrors', fullName?: Array<string> | null, phone?: Array<string> | null, address?: Array<string> | null, dateOfBirth?: Array<string> | null, occupationCode?: Array<string> | null, pan?: Array<string> | null, adhar?: Array<string> | null, voterCardNumber?: Array<string> | null, drivingLicenseNumber?: Array<string> | null, passportNumber?: Array<string> | null, email?: Array<string> | null, kycStatus?: Array<string> | null, kycMode?: Array<string> | null, kycIpv?: Array<string> | null, nationality?: Array<string> | null, pincode?: Array<string> | null, state?: Array<string> | null, city?: Array<string> | null, district?: Array<string> | null, country?: Array<string> | null, fathersName?: Array<string> | null, gender?: Array<string> | null, maritalStatus?: Array<string> | null, nomineeAdded?: Array<string> | null, nomineeName?: Array<string> | null, nomineeRelation?: Array<string> | null, nomineeDateOfBirth?: Array<string> | null, nomineePercentageShare?: Array<string> | null, nomineeIdType?: Array<string> | null, nomineeIdValue?: Array<string> | null, nomineeEmail?: Array<string> | null, nomineePhone?: Array<string> | null, nomineeAddress?: Array<string> | null, nomineeCity?: Array<string> | null, nomineePinCode?: Array<string> | null, nominee2Name?: Array<string> | null, nominee2Relation?: Array<string> | null, nominee2DateOfBirth?: Array<string> | null, nominee2PercentageShare?: Array<string> | null, nominee2IdType?: Array<string> | null, nominee2IdValue?: Array<string> | null, nominee2Email?: Array<string> | null, nominee2Phone?: Array<string> | null, nominee2Address?: Array<string> | null, nominee2City?: Array<string> | null, nominee2PinCode?: Array<string> | null, nominee3Name?: Array<string> | null, nominee3Relation?: Array<string> | null, nominee3DateOfBirth?: Array<string> | null, nominee3PercentageShare?: Array<string> | null, nominee3IdType?: Array<string> | null, nominee3IdValue?: Array<string> | null, nominee3Email?: Array<string> | null, nominee3Phone?: Array<string> | null, nominee3Address?: Array<string> | null, nominee3City?: Array<string> | null, nominee3PinCode?: Array<string> | null, fathersOrSpouseFirstName?: Array<string> | null, fathersOrSpouseMiddleName?: Array<string> | null, fathersOrSpouseLastName?: Array<string> | null, mothersFirstName?: Array<string> | null, mothersMiddleName?: Array<string> | null, mothersLastName?: Array<string> | null, prefix?: Array<string> | null, firstName?: Array<string> | null, middleName?: Array<string> | null, lastName?: Array<string> | null, ckycStatus?: Array<string> | null, nomineeOpted?: Array<string> | null, nomineeIncludedInSOA?: Array<string> | null, userSignatureStatus?: Array<string> | null } | null, UserBankDetailsDTO?: { __typename?: 'UserBankDetailsErrors', accountNo?: Array<string> | null, ifscCode?: Array<string> | null, cityOfBank?: Array<string> | null, nameOfBank?: Array<string> | null, bankCode?: Array<string> | null, bank?: Array<string> | null, accountType?: Array<string> | null, branchName?: Array<string> | null } | null, UserFatcaDetailsDTO?: { __typename?: 'UserFatcaDetailsErrors', placeOfBirth?: Array<string> | null, countryOfBirth?: Array<string> | null, annualIncomeCategory?: Array<string> | null, isTaxPayerOutsideIndia?: Array<string> | null, pepStatus?: Array<string> | null, sourceOfWealth?: Array<string> | null, taxResidenceCountry?: Array<string> | null, taxPayerId?: Array<string> | null } | null } | null } | null };

export type GetUserDetailsAndPendingActionsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetUserDetailsAndPendingActionsQuery = { __typename?: 'Query', pendingActions?: Array<Types.PendingActions> | null, userDetails?: { __typename?: 'UserDetails', ndmlKycEnabledForUser?: boolean | null, entity?: { __typename?: 'UserEntity', hasUserInvested?: boolean | null, id: string, userPersonalDetails?: { __typename?: 'UserPersonalDetails', fullName?: string | null, phone?: string | null, address?: string | null, dateOfBirth?: string | null, occupationCode?: string | null, pan?: string | null, adhar?: string | null, voterCardNumber?: string | null, drivingLicenseNumber?: string | null, passportNumber?: string | null, email?: string | null, kycStatus?: string | null, kycMode?: string | null, kycIpv?: string | null, nationality?: string | null, pincode?: string | null, state?: string | null, city?: string | null, district?: string | null, country?: string | null, fathersName?: string | null, gender?: Types.Gender | null, maritalStatus?: Types.MaritalStatus | null, nomineeAdded?: boolean | null, nomineeName?: string | null, nomineeRelation?: string | null, nomineeDateOfBirth?: string | null, nomineePercentageShare?: string | null, nomineeIdType?: string | null, nomineeIdValue?: string | null, nomineeEmail?: string | null, nomineePhone?: string | null, nomineeAddress?: string | null, nomineeCity?: string | null, nomineePinCode?: string | null, nominee2Name?: string | null, nominee2Relation?: string | null, nominee2DateOfBirth?: string | null, nominee2PercentageShare?: string | null, nominee2IdType?: string | null, nominee2IdValue?: string | null, nominee2Email?: string | null, nominee2Phone?: string | null, nominee2Address?: string | null, nominee2City?: string | null, nominee2PinCode?: string | null, nominee3Name?: string | null, nominee3Relation?: string | null, nominee3DateOfBirth?: string | null, nominee3PercentageShare?: string | null, nominee3IdType?: string | null, nominee3IdValue?: string | null, nominee3Email?: string | null, nominee3Phone?: string | null, nominee3Address?: string | null, nominee3City?: string | null, nominee3PinCode?: string | null, fathersOrSpouseFirstName?: string | null, fathersOrSpouseMiddleName?: string | null, fathersOrSpouseLastName?: string | null, mothersFirstName?: string | null, mothersMiddleName?: string | null, mothersLastName?: string | null, prefix?: string | null, firstName?: string | null, middleName?: string | null, lastName?: string | null, ckycStatus?: string | null, nomineeOpted?: boolean | null, nomineeIncludedInSOA?: boolean | null, userSignatureStatus?: string | null } | null, userBankDetails?: { __typename?: 'UserBankDetails', accountNo?: string | null, ifscCode?: string | null, cityOfBank?: string | null, nameOfBank?: string | null, bankCode?: string | null, bank?: string | null, accountType?: string | null, branchName?: string | null } | null, userFatcaDetails?: { __typename?: 'UserFatcaDetails', placeOfBirth?: string | null, countryOfBirth?: string | null, annualIncomeCategory?: string | null, isTaxPayerOutsideIndia?: boolean | null, pepStatus?: string | null, sourceOfWealth?: string | null, taxResidenceCountry?: string | null, taxPayerId?: string | null } | null } | null, errors?: { __typename?: 'UserErrors', UserPersonalDetailsDTO?: { __typename?: 'UserPersonalDetailsErrors', fullName?: Array<string> | null, phone?: Array<string> | null, address?: Array<string> | null, dateOfBirth?: Array<string> | null, occupationCode?: Array<string> | null, pan?: Array<string> | null, adhar?: Array<string> | null, voterCardNumber?: Array<string> | null, drivingLicenseNumber?: Array<string> | null, passportNumber?: Array<string> | null, email?: Array<string> | null, kycStatus?: Array<string> | null, kycMode?: Array<string> | null, kycIpv?: Array<string> | null, nationality?: Array<string> | null, pincode?: Array<string> | null, state?: Array<string> | null, city?: Array<string> | null, district?: Array<string> | null, country?: Array<string> | null, fathersName?: Array<string> | null, gender?: Array<string> | null, maritalStatus?: Array<string> | null, nomineeAdded?: Array<string> | null, nomineeName?: Array<string> | null, nomineeRelation?: Array<string> | null, nomineeDateOfBirth?: Array<string> | null, nomineePercentageShare?: Array<string> | null, nomineeIdType?: Array<string> | null, nomineeIdValue?: Array<string> | null, nomineeEmail?: Array<string> | null, nomineePhone?: Array<string> | null, nomineeAddress?: Array<string> | null, nomineeCity?: Array<string> | null, nomineePinCode?: Array<string> | null, nominee2Name?: Array<string> | null, nominee2Relation?: Array<string> | null, nominee2DateOfBirth?: Array<string> | null, nominee2PercentageShare?: Array<string> | null, nominee2IdType?: Array<string> | null, nominee2IdValue?: Array<string> | null, nominee2Email?: Array<string> | null, nominee2Phone?: Array<string> | null, nominee2Address?: Array<string> | null, nominee2City?: Array<string> | null, nominee2PinCode?: Array<string> | null, nominee3Name?: Array<string> | null, nominee3Relation?: Array<string> | null, nominee3DateOfBirth?: Array<string> | null, nominee3PercentageShare?: Array<string> | null, nominee3IdType?: Array<string> | null, nominee3IdValue?: Array<string> | null, nominee3Email?: Array<string> | null, nominee3Phone?: Array<string> | null, nominee3Address?: Array<string> | null, nominee3City?: Array<string> | null, nominee3PinCode?: Array<string> | null, fathersOrSpouseFirstName?: Array<string> | null, fathersOrSpouseMiddleName?: Array<string> | null, fathersOrSpouseLastName?: Array<string> | null, mothersFirstName?: Array<string> | null, mothersMiddleName?: Array<string> | null, mothersLastName?: Array<string> | null, prefix?: Array<string> | null, firstName?: Array<string> | null, middleName?: Array<string> | null, lastName?: Array<string> | null, ckycStatus?: Array<string> | null, nomineeOpted?: Array<string> | null, nomineeIncludedInSOA?: Array<string> | null, userSignatureStatus?: Array<string> | null } | null, UserBankDetailsDTO?: { __typename?: 'UserBankDetailsErrors', accountNo?: Array<string> | null, ifscCode?: Array<string> | null, cityOfBank?: Array<string> | null, nameOfBank?: Array<string> | null, bankCode?: Array<string> | null, bank?: Array<string> | null, accountType?: Array<string> | null, branchName?: Array<string> | null } | null, UserFatcaDetailsDTO?: { __typename?: 'UserFatcaDetailsErrors', placeOfBirth?: Array<string> | null, countryOfBirth?: Array<string> | null, annualIncomeCategory?: Array<string> | null, isTaxPayerOutsideIndia?: Array<string> | null, pepStatus?: Array<string> | null, sourceOfWealth?: Array<string> | null, taxResidenceCountry?: Array<string> | null, taxPayerId?: Array<string> | null } | null } | null } | null };

export type GetPendingActionsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetPendingActionsQuery = { __typename?: 'Query', pendingActions?: Array<Types.PendingActions> | null };

export type UpdateUserDetailMutationVariables = Types.Exact<{
  userDetail?: Types.InputMaybe<Types.UserDetailsInput>;
  overwrite?: Types.InputMaybe<Types.Scalars['Boolean']['input']>;
  validationGroup?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type UpdateUserDetailMutation = { __typename?: 'Mutation', updateUserDetail: { __typename?: 'UserDetails', ndmlKycEnabledForUser?: boolean | null, entity?: { __typename?: 'UserEntity', hasUserInvested?: boolean | null, id: string, userPersonalDetails?: { __typename?: 'UserPersonalDetails', fullName?: string | null, phone?: string | null, address?: string | null, dateOfBirth?: string | null, occupationCode?: string | null, pan?: string | null, adhar?: string | null, voterCardNumber?: string | null, drivingLicenseNumber?: string | null, passportNumber?: string | null, email?: string | null, kycStatus?: string | null, kycMode?: string | null, kycIpv?: string | null, nationality?: string | null, pincode?: string | null, state?: string | null, city?: string | null, district?: string | null, country?: string | null, fathersName?: string | null, gender?: Types.Gender | null, maritalStatus?: Types.MaritalStatus | null, nomineeAdded?: boolean | null, nomineeName?: string | null, nomineeRelation?: string | null, nomineeDateOfBirth?: string | null, nomineePercentageShare?: string | null, nomineeIdType?: string | null, nomineeIdValue?: string | null, nomineeEmail?: string | null, nomineePhone?: string | null, nomineeAddress?: string | null, nomineeCity?: string | null, nomineePinCode?: string | null, nominee2Name?: string | null, nominee2Relation?: string | null, nominee2DateOfBirth?: string | null, nominee2PercentageShare?: string | null, nominee2IdType?: string | null, nominee2IdValue?: string | null, nominee2Email?: string | null, nominee2Phone?: string | null, nominee2Address?: string | null, nominee2City?: string | null, nominee2PinCode?: string | null, nominee3Name?: string | null, nominee3Relation?: string | null, nominee3DateOfBirth?: string | null, nominee3PercentageShare?: string | null, nominee3IdType?: string | null, nominee3IdValue?: string | null, nominee3Email?: string | null, nominee3Phone?: string | null, nominee3Address?: string | null, nominee3City?: string | null, nominee3PinCode?: string | null, fathersOrSpouseFirstName?: string | null, fathersOrSpouseMiddleName?: string | null, fathersOrSpouseLastName?: string | null, mothersFirstName?: string | null, mothersMiddleName?: string | null, mothersLastName?: string | null, prefix?: string | null, firstName?: string | null, middleName?: string | null, lastName?: string | null, ckycStatus?: string | null, nomineeOpted?: boolean | null, nomineeIncludedInSOA?: boolean | null, userSignatureStatus?: string | null } | null, userBankDetails?: { __typename?: 'UserBankDetails', accountNo?: string | null, ifscCode?: string | null, cityOfBank?: string | null, nameOfBank?: string | null, bankCode?: string | null, bank?: string | null, accountType?: string | null, branchName?: string | null } | null, userFatcaDetails?: { __typename?: 'UserFatcaDetails', placeOfBirth?: string | null, countryOfBirth?: string | null, annualIncomeCategory?: string | null, isTaxPayerOutsideIndia?: boolean | null, pepStatus?: string | null, sourceOfWealth?: string | null, taxResidenceCountry?: string | null, taxPayerId?: string | null } | null } | null, errors?: { __typename?: 'UserErrors', UserPersonalDetailsDTO?: { __typename?: 'UserPersonalDetailsErrors', fullName?: Array<string> | null, phone?: Array<string> | null, address?: Array<string> | null, dateOfBirth?: Array<string> | null, occupationCode?: Array<string> | null, pan?: Array<string> | null, adhar?: Array<string> | null, voterCardNumber?: Array<string> | null, drivingLicenseNumber?: Array<string> | null, passportNumber?: Array<string> | null, email?: Array<string> | null, kycStatus?: Array<string> | null, kycMode?: Array<string> | null, kycIpv?: Array<string> | null, nationality?: Array<string> | null, pincode?: Array<string> | null, state?: Array<string> | null, city?: Array<string> | null, district?: Array<string> | null, country?: Array<string> | null, fathersName?: Array<string> | null, gender?: Array<string> | null, maritalStatus?: Array<string> | null, nomineeAdded?: Array<string> | null, nomineeName?: Array<string> | null, nomineeRelation?: Array<string> | null, nomineeDateOfBirth?: Array<string> | null, nomineePercentageShare?: Array<string> | null, nomineeIdType?: Array<string> | null, nomineeIdValue?: Array<string> | null, nomineeEmail?: Array<string> | null, nomineePhone?: Array<string> | null, nomineeAddress?: Array<string> | null, nomineeCity?: Array<string> | null, nomineePinCode?: Array<string> | null, nominee2Name?: Array<string> | null, nominee2Relation?: Array<string> | null, nominee2DateOfBirth?: Array<string> | null, nominee2PercentageShare?: Array<string> | null, nominee2IdType?: Array<string> | null, nominee2IdValue?: Array<string> | null, nominee2Email?: Array<string> | null, nominee2Phone?: Array<string> | null, nominee2Address?: Array<string> | null, nominee2City?: Array<string> | null, nominee2PinCode?: Array<string> | null, nominee3Name?: Array<string> | null, nominee3Relation?: Array<string> | null, nominee3DateOfBirth?: Array<string> | null, nominee3PercentageShare?: Array<string> | null, nominee3IdType?: Array<string> | null, nominee3IdValue?: Array<string> | null, nominee3Email?: Array<string> | null, nominee3Phone?: Array<string> | null, nominee3Address?: Array<string> | null, nominee3City?: Array<string> | null, nominee3PinCode?: Array<string> | null, fathersOrSpouseFirstName?: Array<string> | null, fathersOrSpouseMiddleName?: Array<string> | null, fathersOrSpouseLastName?: Array<string> | null, mothersFirstName?: Array<string> | null, mothersMiddleName?: Array<string> | null, mothersLastName?: Array<string> | null, prefix?: Array<string> | null, firstName?: Array<string> | null, middleName?: Array<string> | null, lastName?: Array<string> | null, ckycStatus?: Array<string> | null, nomineeOpted?: Array<string> | null, nomineeIncludedInSOA?: Array<string> | null, userSignatureStatus?: Array<string> | null } | null, UserBankDetailsDTO?: { __typename?: 'UserBankDetailsErrors', accountNo?: Array<string> | null, ifscCode?: Array<string> | null, cityOfBank?: Array<string> | null, nameOfBank?: Array<string> | null, bankCode?: Array<string> | null, bank?: Array<string> | null, accountType?: Array<string> | null, branchName?: Array<string> | null } | null, UserFatcaDetailsDTO?: { __typename?: 'UserFatcaDetailsErrors', placeOfBirth?: Array<string> | null, countryOfBirth?: Array<string> | null, annualIncomeCategory?: Array<string> | null, isTaxPayerOutsideIndia?: Array<string> | null, pepStatus?: Array<string> | null, sourceOfWealth?: Array<string> | null, taxResidenceCountry?: Array<string> | null, taxPayerId?: Array<string> | null } | null } | null } };

export type GetPendingActionsAndAddressDetailsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetPendingActionsAndAddressDetailsQuery = { __typename?: 'Query', pendingActions?: Array<Types.PendingActions> | null, userDetails?: { __typename?: 'UserDetails', entity?: { __typename?: 'UserEntity', userPersonalDetails?: { __typename?: 'UserPersonalDetails', pincode?: string | null, state?: string | null, city?: string | null, district?: string | null, country?: string | null, gender?: Types.Gender | null, maritalStatus?: Types.MaritalStatus | null } | null } | null } | null };

export type GetUserDetailsSummaryQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetUserDetailsSummaryQuery = { __typename?: 'Query', userDetails?: { __typename?: 'UserDetails', entity?: { __typename?: 'UserEntity', userPersonalDetails?: { __typename?: 'UserPersonalDetails', fullName?: string | null, nomineeOpted?: boolean | null, nomineeName?: string | null, nomineeRelation?: string | null, nomineeDateOfBirth?: string | null } | null, userBankDetails?: { __typename?: 'UserBankDetails', accountNo?: string | null, ifscCode?: string | null, cityOfBank?: string | null, nameOfBank?: string | null, accountType?: string | null, branchName?: string | null, bankLogoUrl?: string | null } | null } | null } | null };
