// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, mutationHook, queryHook } from '@/api/hooks';
import * as documents from './unsent';

export const GetCurrentUserDocument = documents.GetCurrentUser as TypedDocumentNode<GetCurrentUserQuery, GetCurrentUserQueryVariables>;
export const useGetCurrentUserQuery = queryHook(GetCurrentUserDocument);
export const useGetCurrentUserLazyQuery = lazyQueryHook(GetCurrentUserDocument);

export const LoginDocument = documents.LoginUser as TypedDocumentNode<LoginMutation, LoginMutationVariables>;
export const useLoginMutation = mutationHook(LoginDocument);

export const GetUserSegmentDocument = documents.GetUserSegment as TypedDocumentNode<GetUserSegmentQuery, GetUserSegmentQueryVariables>;
export const useGetUserSegmentQuery = queryHook(GetUserSegmentDocument);
export const useGetUserSegmentLazyQuery = lazyQueryHook(GetUserSegmentDocument);

export const SaveUserDetailDocument = documents.SaveUserDetails as TypedDocumentNode<SaveUserDetailMutation, SaveUserDetailMutationVariables>;
export const useSaveUserDetailMutation = mutationHook(SaveUserDetailDocument);

export const GetAllContactDocument = documents.GetAllContacts as TypedDocumentNode<GetAllContactQuery, GetAllContactQueryVariables>;
export const useGetAllContactQuery = queryHook(GetAllContactDocument);
export const useGetAllContactLazyQuery = lazyQueryHook(GetAllContactDocument);

export const CreateTicketDocument = documents.createTicket as TypedDocumentNode<CreateTicketMutation, CreateTicketMutationVariables>;
export const useCreateTicketMutation = mutationHook(CreateTicketDocument);

export const SaveBankDetailsDocument = documents.SaveBankDetails as TypedDocumentNode<SaveBankDetailsMutation, SaveBankDetailsMutationVariables>;
export const useSaveBankDetailsMutation = mutationHook(SaveBankDetailsDocument);

export const GetAllBankAccountsForUserDocument = documents.GetAllBankAccountsForUser as TypedDocumentNode<GetAllBankAccountsForUserQuery, GetAllBankAccountsForUserQueryVariables>;
export const useGetAllBankAccountsForUserQuery = queryHook(GetAllBankAccountsForUserDocument);
export const useGetAllBankAccountsForUserLazyQuery = lazyQueryHook(GetAllBankAccountsForUserDocument);

export const GetKycDocument = documents.GetKYC as TypedDocumentNode<GetKycQuery, GetKycQueryVariables>;
export const useGetKycQuery = queryHook(GetKycDocument);
export const useGetKycLazyQuery = lazyQueryHook(GetKycDocument);

export const GetKycAndMinMandateAmtDocument = documents.GetKycAndMinMandateAmt as TypedDocumentNode<GetKycAndMinMandateAmtQuery, GetKycAndMinMandateAmtQueryVariables>;
export const useGetKycAndMinMandateAmtQuery = queryHook(GetKycAndMinMandateAmtDocument);
export const useGetKycAndMinMandateAmtLazyQuery = lazyQueryHook(GetKycAndMinMandateAmtDocument);

export const GetTaxRecordDocument = documents.GetTaxRecord as TypedDocumentNode<GetTaxRecordQuery, GetTaxRecordQueryVariables>;
export const useGetTaxRecordQuery = queryHook(GetTaxRecordDocument);
export const useGetTaxRecordLazyQuery = lazyQueryHook(GetTaxRecordDocument);

export const PackHistoricalPerformanceFieldsFragmentDoc = documents.PackHistoricalPerformanceFields as TypedDocumentNode<PackHistoricalPerformanceFieldsFragment>;

export const GetPackHistoricalPerformanceDocument = documents.GetPackHistoricalPerformance as TypedDocumentNode<GetPackHistoricalPerformanceQuery, GetPackHistoricalPerformanceQueryVariables>;
export const useGetPackHistoricalPerformanceQuery = queryHook(GetPackHistoricalPerformanceDocument);
export const useGetPackHistoricalPerformanceLazyQuery = lazyQueryHook(GetPackHistoricalPerformanceDocument);

export const DashboardDataFieldsFragmentDoc = documents.DashboardDataFields as TypedDocumentNode<DashboardDataFieldsFragment>;

export const DashboardLandingPageFieldsFragmentDoc = documents.DashboardLandingPageFields as TypedDocumentNode<DashboardLandingPageFieldsFragment>;

export const MfNavPerformanceFieldsFragmentDoc = documents.MFNavPerformanceFields as TypedDocumentNode<MfNavPerformanceFieldsFragment>;

export type GetCurrentUserQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetCurrentUserQuery = { __typename?: 'Query', user?: { __typename?: 'User', email?: string | null } | null };

export type LoginMutationVariables = Types.Exact<{
  email: Types.Scalars['String']['input'];
  password: Types.Scalars['String']['input'];
}>;


export type LoginMutation = { __typename?: 'Mutation', login: { __typename?: 'SignIn', sessionId?: string | null, userId?: string | null } };

export type GetUserSegmentQueryVariables = Types.Exact<{
  fcmToken: Types.Scalars['String']['input'];
}>;


export type GetUserSegmentQuery = { __typename?: 'Query', userSegment?: { __typename?: 'UserSegment', segment?: string | null } | null };

export type SaveUserDetailMutationVariables = Types.Exact<{
  fullName?: Types.InputMaybe<Types.Scalars['String']['input']>;
  pan?: Types.InputMaybe<Types.Scalars['String']['input']>;
  dateOfBirth?: Types.InputMaybe<Types.Scalars['String']['input']>;
  phone?: Types.InputMaybe<Types.Scalars['String']['input']>;
  pincode?: Types.InputMaybe<Types.Scalars['String']['input']>;
  city?: Types.InputMaybe<Types.Scalars['String']['input']>;
  gender?: Types.InputMaybe<Types.Gender>;
  maritalStatus?: Types.InputMaybe<Types.MaritalStatus>;
}>;


export type SaveUserDetailMutation = { __typename?: 'Mutation', saveUserDetails: { __typename?: 'UserDetails', ndmlKycEnabledForUser: boolean, entity?: { __typename?: 'UserEntity', hasUserInvested: boolean, id: string, userPersonalDetails: { __typename?: 'UserPersonalDetails', fullName?: string | null, phone?: string | null, address?: string | null, dateOfBirth?: string | null, occupationCode?: string | null, pan?: string | null, adhar?: string | null, voterCardNumber?: string | null, drivingLicenseNumber?: string | null, passportNumber?: string | null, email?: string | null, kycStatus?: string | null, kycMode?: string | null, kycIpv?: string | null, nationality?: string | null, pincode?: string | null, state?: string | null, city?: string | null, district?: string | null, country?: string | null, fathersName?: string | null, gender?: string | null, maritalStatus?: string | null, nomineeAdded?: boolean | null, nomineeName?: string | null, nomineeRelation?: string | null, nomineeDateOfBirth?: string | null, nomineePercentageShare?: string | null, nomineeIdType?: string | null, nomineeIdValue?: string | null, nomineeEmail?: string | null, nomineePhone?: string | null, nomineeAddress?: string | null, nomineeCity?: string | null, nomineePinCode?: string | null, nominee2Name?: string | null, nominee2Relation?: string | null, nominee2DateOfBirth?: string | null, nominee2PercentageShare?: string | null, nominee2IdType?: string | null, nominee2IdValue?: string | null, nominee2Email?: string | null, nominee2Phone?: string | null, nominee2Address?: string | null, nominee2City?: string | null, nominee2PinCode?: string | null, nominee3Name?: string | null, nominee3Relation?: string | null, nominee3DateOfBirth?: string | null, nominee3PercentageShare?: string | null, nominee3IdType?: string | null, nominee3IdValue?: string | null, nominee3Email?: string | null, nominee3Phone?: string | null, nominee3Address?: string | null, nominee3City?: string | null, nominee3PinCode?: string | null, fathersOrSpouseFirstName?: string | null, fathersOrSpouseMiddleName?: string | null, fathersOrSpouseLastName?: string | null, mothersFirstName?: string | null, mothersMiddleName?: string | null, mothersLastName?: string | null, prefix?: string | null, firstName?: string | null, middleName?: string | null, lastName?: string | null, ckycStatus?: string | null, nomineeOpted?: boolean | null, nomineeIncludedInSOA?: boolean | null, userSignatureStatus?: string | null }, userBankDetails?: { __typename?: 'UserBankDetails', accountNo?: string | null, ifscCode?: string | null, cityOfBank?: string | null, nameOfBank?: string | null, bankCode?: string | null, bank?: string | null, accountType?: string | null, branchName?: string | null } | null, userFatcaDetails?: { __typename?: 'UserFatcaDetails', placeOfBirth?: string | null, countryOfBirth?: string | null, annualIncomeCategory?: string | null, isTaxPayerOutsideIndia?: boolean | null, pepStatus?: string | null, sourceOfWealth?: string | null, taxResidenceCountry?: string | null, taxPayerId?: string | null } | null } | null, errors?: { __typename?: 'UserErrors', UserPersonalDetailsDTO?: { __typename?: 'UserPersonalDetailsErrors', fullName?: Array<string> | null, phone?: Array<string> | null, address?: Array<string> | null, dateOfBirth?: Array<string> | null, occupationCode?: Array<string> | null, pan?: Array<string> | null, adhar?: Array<string> | null, voterCardNumber?: Array<string> | null, drivingLicenseNumber?: Array<string> | null, passportNumber?: Array<string> | null, email?: Array<string> | null, kycStatus?: Array<string> | null, kycMode?: Array<string> | null, kycIpv?: Array<string> | null, nationality?: Array<string> | null, pincode?: Array<string> | null, state?: Array<string> | null, city?: Array<string> | null, district?: Array<string> | null, country?: Array<string> | null, fathersName?: Array<string> | null, gender?: Array<string> | null, maritalStatus?: Array<string> | null, nomineeAdded?: Array<string> | null, nomineeName?: Array<string> | null, nomineeRelation?: Array<string> | null, nomineeDateOfBirth?: Array<string> | null, nomineePercentageShare?: Array<string> | null, nomineeIdType?: Array<string> | null, nomineeIdValue?: Array<string> | null, nomineeEmail?: Array<string> | null, nomineePhone?: Array<string> | null, nomineeAddress?: Array<string> | null, nomineeCity?: Array<string> | null, nomineePinCode?: Array<string> | null, nominee2Name?: Array<string> | null, nominee2Relation?: Array<string> | null, nominee2DateOfBirth?: Array<string> | null, nominee2PercentageShare?: Array<string> | null, nominee2IdType?: Array<string> | null, nominee2IdValue?: Array<string> | null, nominee2Email?: Array<string> | null, nominee2Phone?: Array<string> | null, nominee2Address?: Array<string> | null, nominee2City?: Array<string> | null, nominee2PinCode?: Array<string> | null, nominee3Name?: Array<string> | null, nominee3Relation?: Array<string> | null, nominee3DateOfBirth?: Array<string> | null, nominee3PercentageShare?: Array<string> | null, nominee3IdType?: Array<string> | null, nominee3IdValue?: Array<string> | null, nominee3Email?: Array<string> | null, nominee3Phone?: Array<string> | null, nominee3Address?: Array<string> | null, nominee3City?: Array<string> | null, nominee3PinCode?: Array<string> | null, fathersOrSpouseFirstName?: Array<string> | null, fathersOrSpouseMiddleName?: Array<string> | null, fathersOrSpouseLastName?: Array<string> | null, mothersFirstName?: Array<string> | null, mothersMiddleName?: Array<string> | null, mothersLastName?: Array<string> | null, prefix?: Array<string> | null, firstName?: Array<string> | null, middleName?: Array<string> | null, lastName?: Array<string> | null, ckycStatus?: Array<string> | null, nomineeOpted?: Array<string> | null, nomineeIncludedInSOA?: Array<string> | null, userSignatureStatus?: Array<string> | null } | null, UserBankDetailsDTO?: { __typename?: 'UserBankDetailsErrors', accountNo?: Array<string> | null, ifscCode?: Array<string> | null, cityOfBank?: Array<string> | null, nameOfBank?: Array<string> | null, bankCode?: Array<string> | null, bank?: Array<string> | null, accountType?: Array<string> | null, branchName?: Array<string> | null } | null, UserFatcaDetailsDTO?: { __typename?: 'UserFatcaDetailsErrors', placeOfBirth?: Array<string> | null, countryOfBirth?: Array<string> | null, annualIncomeCategory?: Array<string> | null, isTaxPayerOutsideIndia?: Array<string> | null, pepStatus?: Array<string> | null, sourceOfWealth?: Array<string> | null, taxResidenceCountry?: Array<string> | null, taxPayerId?: Array<string> | null } | null } | null } };

export type GetAllContactQueryVariables = Types.Exact<{
  userId?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type GetAllContactQuery = { __typename?: 'Query', getAllContacts?: Array<{ __typename?: 'Contact', userId?: string | null, contactType?: string | null, contactDetail?: string | null, verificationMedium?: string | null, verificationStatus?: string | null }> | null };

export type CreateTicketMutationVariables = Types.Exact<{
  vote?: Types.InputMaybe<Types.Scalars['String']['input']>;
  feedback?: Types.InputMaybe<Types.Scalars['String']['input']>;
  itemsForImprov?: Types.InputMaybe<Array<Types.InputMaybe<Types.Scalars['String']['input']>> | Types.InputMaybe<Types.Scalars['String']['input']>>;
}>;


export type CreateTicketMutation = { __typename?: 'Mutation', createTicket: { __typename?: 'Outcome', success: boolean } };

export type SaveBankDetailsMutationVariables = Types.Exact<{
  bank?: Types.InputMaybe<Types.Scalars['String']['input']>;
  ifscCode?: Types.InputMaybe<Types.Scalars['String']['input']>;
  accountNo?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type SaveBankDetailsMutation = { __typename?: 'Mutation', saveBankDetails?: { __typename?: 'UserDetails', ndmlKycEnabledForUser: boolean, entity?: { __typename?: 'UserEntity', hasUserInvested: boolean, id: string, userPersonalDetails: { __typename?: 'UserPersonalDetails', fullName?: string | null, phone?: string | null, address?: string | null, dateOfBirth?: string | null, occupationCode?: string | null, pan?: string | null, adhar?: string | null, voterCardNumber?: string | null, drivingLicenseNumber?: string | null, passportNumber?: string | null, email?: string | null, kycStatus?: string | null, kycMode?: string | null, kycIpv?: string | null, nationality?: string | null, pincode?: string | null, state?: string | null, city?: string | null, district?: string | null, country?: string | null, fathersName?: string | null, gender?: string | null, maritalStatus?: string | null, nomineeAdded?: boolean | null, nomineeName?: string | null, nomineeRelation?: string | null, nomineeDateOfBirth?: string | null, nomineePercentageShare?: string | null, nomineeIdType?: string | null, nomineeIdValue?: string | null, nomineeEmail?: string | null, nomineePhone?: string | null, nomineeAddress?: string | null, nomineeCity?: string | null, nomineePinCode?: string | null, nominee2Name?: string | null, nominee2Relation?: string | null, nominee2DateOfBirth?: string | null, nominee2PercentageShare?: string | null, nominee2IdType?: string | null, nominee2IdValue?: string | null, nominee2Email?: string | null, nominee2Phone?: string | null, nominee2Address?: string | null, nominee2City?: string | null, nominee2PinCode?: string | null, nominee3Name?: string | null, nominee3Relation?: string | null, nominee3DateOfBirth?: string | null, nominee3PercentageShare?: string | null, nominee3IdType?: string | null, nominee3IdValue?: string | null, nominee3Email?: string | null, nominee3Phone?: string | null, nominee3Address?: string | null, nominee3City?: string | null, nominee3PinCode?: string | null, fathersOrSpouseFirstName?: string | null, fathersOrSpouseMiddleName?: string | null, fathersOrSpouseLastName?: string | null, mothersFirstName?: string | null, mothersMiddleName?: string | null, mothersLastName?: string | null, prefix?: string | null, firstName?: string | null, middleName?: string | null, lastName?: string | null, ckycStatus?: string | null, nomineeOpted?: boolean | null, nomineeIncludedInSOA?: boolean | null, userSignatureStatus?: string | null }, userBankDetails?: { __typename?: 'UserBankDetails', accountNo?: string | null, ifscCode?: string | null, cityOfBank?: string | null, nameOfBank?: string | null, bankCode?: string | null, bank?: string | null, accountType?: string | null, branchName?: string | null } | null, userFatcaDetails?: { __typename?: 'UserFatcaDetails', placeOfBirth?: string | null, countryOfBirth?: string | null, annualIncomeCategory?: string | null, isTaxPayerOutsideIndia?: boolean | null, pepStatus?: string | null, sourceOfWealth?: string | null, taxResidenceCountry?: string | null, taxPayerId?: string | null } | null } | null, errors?: { __typename?: 'UserErrors', UserPersonalDetailsDTO?: { __typename?: 'UserPersonalDetailsErrors', fullName?: Array<string> | null, phone?: Array<string> | null, address?: Array<string> | null, dateOfBirth?: Array<string> | null, occupationCode?: Array<string> | null, pan?: Array<string> | null, adhar?: Array<string> | null, voterCardNumber?: Array<string> | null, drivingLicenseNumber?: Array<string> | null, passportNumber?: Array<string> | null, email?: Array<string> | null, kycStatus?: Array<string> | null, kycMode?: Array<string> | null, kycIpv?: Array<string> | null, nationality?: Array<string> | null, pincode?: Array<string> | null, state?: Array<string> | null, city?: Array<string> | null, district?: Array<string> | null, country?: Array<string> | null, fathersName?: Array<string> | null, gender?: Array<string> | null, maritalStatus?: Array<string> | null, nomineeAdded?: Array<string> | null, nomineeName?: Array<string> | null, nomineeRelation?: Array<string> | null, nomineeDateOfBirth?: Array<string> | null, nomineePercentageShare?: Array<string> | null, nomineeIdType?: Array<string> | null, nomineeIdValue?: Array<string> | null, nomineeEmail?: Array<string> | null, nomineePhone?: Array<string> | null, nomineeAddress?: Array<string> | null, nomineeCity?: Array<string> | null, nomineePinCode?: Array<string> | null, nominee2Name?: Array<string> | null, nominee2Relation?: Array<string> | null, nominee2DateOfBirth?: Array<string> | null, nominee2PercentageShare?: Array<string> | null, nominee2IdType?: Array<string> | null, nominee2IdValue?: Array<string> | null, nominee2Email?: Array<string> | null, nominee2Phone?: Array<string> | null, nominee2Address?: Array<string> | null, nominee2City?: Array<string> | null, nominee2PinCode?: Array<string> | null, nominee3Name?: Array<string> | null, nominee3Relation?: Array<string> | null, nominee3DateOfBirth?: Array<string> | null, nominee3PercentageShare?: Array<string> | null, nominee3IdType?: Array<string> | null, nominee3IdValue?: Array<string> | null, nominee3Email?: Array<string> | null, nominee3Phone?: Array<string> | null, nominee3Address?: Array<string> | null, nominee3City?: Array<string> | null, nominee3PinCode?: Array<string> | null, fathersOrSpouseFirstName?: Array<string> | null, fathersOrSpouseMiddleName?: Array<string> | null, fathersOrSpouseLastName?: Array<string> | null, mothersFirstName?: Array<string> | null, mothersMiddleName?: Array<string> | null, mothersLastName?: Array<string> | null, prefix?: Array<string> | null, firstName?: Array<string> | null, middleName?: Array<string> | null, lastName?: Array<string> | null, ckycStatus?: Array<string> | null, nomineeOpted?: Array<string> | null, nomineeIncludedInSOA?: Array<string> | null, userSignatureStatus?: Array<string> | null } | null, UserBankDetailsDTO?: { __typename?: 'UserBankDetailsErrors', accountNo?: Array<string> | null, ifscCode?: Array<string> | null, cityOfBank?: Array<string> | null, nameOfBank?: Array<string> | null, bankCode?: Array<string> | null, bank?: Array<string> | null, accountType?: Array<string> | null, branchName?: Array<string> | null } | null, UserFatcaDetailsDTO?: { __typename?: 'UserFatcaDetailsErrors', placeOfBirth?: Array<string> | null, countryOfBirth?: Array<string> | null, annualIncomeCategory?: Array<string> | null, isTaxPayerOutsideIndia?: Array<string> | null, pepStatus?: Array<string> | null, sourceOfWealth?: Array<string> | null, taxResidenceCountry?: Array<string> | null, taxPayerId?: Array<string> | null } | null } | null } | null };

export type GetAllBankAccountsForUserQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetAllBankAccountsForUserQuery = { __typename?: 'Query', getAllBankAccountsForUser?: { __typename?: 'BankAccounts', banks: Array<{ __typename?: 'BankAccount', id: number, accountNo: string, nameOfBank?: string | null, bankLogoUrl?: string | null, primary: boolean }> } | null };

export type GetKycQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetKycQuery = { __typename?: 'Query', kyc?: { __typename?: 'KYC', pan?: string | null, cKycStatus?: string | null, latestDocSubmissionTime?: string | null } | null };

export type GetKycAndMinMandateAmtQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetKycAndMinMandateAmtQuery = { __typename?: 'Query', minMandateAmt?: number | null, kyc?: { __typename?: 'KYC', pan?: string | null, cKycStatus?: string | null, latestDocSubmissionTime?: string | null } | null };

export type GetTaxRecordQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetTaxRecordQuery = { __typename?: 'Query', getTaxRecord?: { __typename?: 'TaxRecord', salaryIncome?: number | null, taxableSalary?: number | null, fixedDepositIncome?: number | null, savingsInterestIncome?: number | null, interestFromTaxRefund?: number | null, homeLoan?: number | null, mutualFundInvestments?: number | null, shareInvestments?: number | null, deduction80C?: number | null, deduction80DInsurance?: number | null, deduction80DHealthCheck?: number | null } | null };

export type PackHistoricalPerformanceFieldsFragment = { __typename?: 'PackHistoricalPerformance', nav?: number | null, date?: string | null };

export type GetPackHistoricalPerformanceQueryVariables = Types.Exact<{
  startDate: Types.Scalars['String']['input'];
  endDate: Types.Scalars['String']['input'];
  listOfFunds?: Types.InputMaybe<Array<Types.InputMaybe<Types.Scalars['String']['input']>> | Types.InputMaybe<Types.Scalars['String']['input']>>;
}>;


export type GetPackHistoricalPerformanceQuery = { __typename?: 'Query', packHistoricalPerformance?: Array<{ __typename?: 'PackHistoricalPerformance', nav?: number | null, date?: string | null }> | null };

export type DashboardDataFieldsFragment = { __typename?: 'Query', investmentProducts?: { __typename?: 'InvestmentProducts', fundName: string, productId: number, planType: Types.PlanType, imageUrl: string, isinCode: string, minAmount: number, monthlyPrimeSipEnabled: boolean, weeklyPrimeSipEnabled: boolean, biWeeklyPrimeSipEnabled: boolean, minSipAmount: number, minSubsequentAmount?: number | null, sipMultipleAmount?: number | null, lumpsumMultipleAmount?: number | null, purchaseMode: Types.UseCase, maxSipAmount?: number | null, maxLumpsumAmount?: number | null, exitLoad?: number | null, category: string, subCategory: string, allowedSipDates: Array<number>, fundType: string, alternateProductId?: number | null, morningStarRating: string, currentNav?: number | null, enabled: boolean, sipEnabled: boolean, lumpSumEnabled: boolean, nfo: boolean, socialApprovalLabels: Array<{ __typename?: 'SocialApprovalLabel', id: number, labelName: string, labelType?: string | null, priority: number, enabled: boolean, labelDescription?: string | null, icon?: Types.SocialLabelIcon | null }>, categoryFilter: Array<{ __typename?: 'CategoryFilter', categoryFilterKey: string, categoryFilterValue: string }>, fundMetaData: { __typename?: 'FundMetaData', nav?: number | null, expenseRatio?: number | null, differenceInReturn?: number | null, exitLoad?: { __typename?: 'ExitLoad', days: number, percentage: number } | null, returns?: { __typename?: 'FundReturns', return1day?: number | null, return1wk?: number | null, return1mth?: number | null, return3mth?: number | null, return6m?: number | null, return1yr?: number | null, return3yr?: number | null, return5yr?: number | null, return10yr?: number | null, returnSinceInception?: number | null } | null } } | null };

export type DashboardLandingPageFieldsFragment = { __typename?: 'DashboardLandingPageResponse', fundImageUrls?: Array<string> | null, totalFundsCount?: number | null, investmentTransactionsV2Response?: { __typename?: 'PortfolioTotals', currentAmount?: number | null, xirr?: number | null, includeImports?: boolean | null, investedAmount?: number | null, returnValue?: number | null, returnPercentage?: number | null, navLastUpdatedAt?: string | null, returnMap?: { __typename?: 'ReturnMap', RETURN_ONE_DAY?: number | null, RETURN_ONE_MONTH?: number | null } | null, percentReturnMap?: { __typename?: 'ReturnMap', RETURN_ONE_DAY?: number | null, RETURN_ONE_MONTH?: number | null } | null } | null, sipInfo?: { __typename?: 'SipTotals', activeSipsCount?: number | null, sipsCount?: number | null, activeSipsAmount?: number | null, sipsAmount?: number | null } | null, orderInfo?: { __typename?: 'OrderNotice', status?: string | null, shouldShowNotification?: boolean | null } | null, randomQuote?: { __typename?: 'RandomQuote', author?: string | null, text?: string | null, quoteType?: Types.QuoteType | null, type?: Types.QuoteType | null } | null };

export type MfNavPerformanceFieldsFragment = { __typename?: 'MFNavPerformance', id?: string | null, categoryCode?: string | null, nav?: number | null, date?: string | null };
