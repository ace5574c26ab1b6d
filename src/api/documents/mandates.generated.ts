// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, mutationHook, queryHook } from '@/api/hooks';
import * as documents from './mandates';

/**
 * The fragment types a whole answer with its four status lists, not a single mandate. For the type
 * of one mandate, index into it, as in `MandatesFieldsFragment['APPROVED'][number]`.
 */
export const MandatesFieldsFragmentDoc = documents.MandatesFields as TypedDocumentNode<MandatesFieldsFragment>;

/**
 * The first type argument types `data` and the second types `variables`. Both are asserted and not
 * derived from the query text, so after an edit to `mandates.ts` the codegen has to run before the
 * types can be relied on.
 */
export const GetMandatesDocument = documents.GetMandates as TypedDocumentNode<GetMandatesQuery, GetMandatesQueryVariables>;
export const useGetMandatesQuery = queryHook(GetMandatesDocument);
export const useGetMandatesLazyQuery = lazyQueryHook(GetMandatesDocument);

/**
 * Three queries in this module return `sipOrders` with the same fields. This is the smallest of
 * them: it takes no variables and brings neither a minimum mandate amount nor a bank account.
 */
export const GetSipOrdersDocument = documents.GetSipOrders as TypedDocumentNode<GetSipOrdersQuery, GetSipOrdersQueryVariables>;
export const useGetSipOrdersQuery = queryHook(GetSipOrdersDocument);
export const useGetSipOrdersLazyQuery = lazyQueryHook(GetSipOrdersDocument);

export const MandateV2InstructionsFieldsFragmentDoc = documents.MandateV2InstructionsFields as TypedDocumentNode<MandateV2InstructionsFieldsFragment>;

export const GetMandateV2InstructionsDocument = documents.GetMandateV2Instructions as TypedDocumentNode<GetMandateV2InstructionsQuery, GetMandateV2InstructionsQueryVariables>;
export const useGetMandateV2InstructionsQuery = queryHook(GetMandateV2InstructionsDocument);
export const useGetMandateV2InstructionsLazyQuery = lazyQueryHook(GetMandateV2InstructionsDocument);

/**
 * Both create mutations answer with a `CreatedMandate`, but they take their input differently:
 * four separate variables here, one request object in the V2 form. Switching a caller from one to
 * the other means reshaping its variables and reading another root field.
 */
export const CreateMandateDocument = documents.CreateMandate as TypedDocumentNode<CreateMandateMutation, CreateMandateMutationVariables>;
export const useCreateMandateMutation = mutationHook(CreateMandateDocument);

export const CreateMandateV2Document = documents.CreateMandateV2 as TypedDocumentNode<CreateMandateV2Mutation, CreateMandateV2MutationVariables>;
export const useCreateMandateV2Mutation = mutationHook(CreateMandateV2Document);

export const ProcessMandateDocument = documents.ProcessMandate as TypedDocumentNode<ProcessMandateMutation, ProcessMandateMutationVariables>;
export const useProcessMandateMutation = mutationHook(ProcessMandateDocument);

export const CancelMandateDocument = documents.CancelMandate as TypedDocumentNode<CancelMandateMutation, CancelMandateMutationVariables>;
export const useCancelMandateMutation = mutationHook(CancelMandateDocument);

/**
 * Being a query, this can be answered from Apollo's cache for the same variables unless a fetch
 * policy says otherwise. An answer obtained before a mandate changed can therefore come back after
 * the change.
 */
export const CheckMandateAvailabilityDocument = documents.CheckMandateAvailability as TypedDocumentNode<CheckMandateAvailabilityQuery, CheckMandateAvailabilityQueryVariables>;
export const useCheckMandateAvailabilityQuery = queryHook(CheckMandateAvailabilityDocument);
export const useCheckMandateAvailabilityLazyQuery = lazyQueryHook(CheckMandateAvailabilityDocument);

export const GetSipOrdersAndMinMandateAmtDocument = documents.GetSipOrdersAndMinMandateAmt as TypedDocumentNode<GetSipOrdersAndMinMandateAmtQuery, GetSipOrdersAndMinMandateAmtQueryVariables>;
export const useGetSipOrdersAndMinMandateAmtQuery = queryHook(GetSipOrdersAndMinMandateAmtDocument);
export const useGetSipOrdersAndMinMandateAmtLazyQuery = lazyQueryHook(GetSipOrdersAndMinMandateAmtDocument);

/**
 * This is the query above plus the user's primary paying account, fetched in one request. Use the
 * shorter one where the account is not shown, since the two have separate result types and hooks.
 */
export const GetSipOrdersAndMinMandateAmtWithBankAccountDocument = documents.GetSipOrdersAndMinMandateAmtWithBankAccount as TypedDocumentNode<GetSipOrdersAndMinMandateAmtWithBankAccountQuery, GetSipOrdersAndMinMandateAmtWithBankAccountQueryVariables>;
export const useGetSipOrdersAndMinMandateAmtWithBankAccountQuery = queryHook(GetSipOrdersAndMinMandateAmtWithBankAccountDocument);
export const useGetSipOrdersAndMinMandateAmtWithBankAccountLazyQuery = lazyQueryHook(GetSipOrdersAndMinMandateAmtWithBankAccountDocument);

export const GetFundInvestmentPageDataDocument = documents.GetFundInvestmentPageData as TypedDocumentNode<GetFundInvestmentPageDataQuery, GetFundInvestmentPageDataQueryVariables>;
export const useGetFundInvestmentPageDataQuery = queryHook(GetFundInvestmentPageDataDocument);
export const useGetFundInvestmentPageDataLazyQuery = lazyQueryHook(GetFundInvestmentPageDataDocument);

/**
 * The four lists are required, so a status without mandates is an empty array and not null.
 * `bankLogoUrl` is selected for `APPROVED` only. As it is optional there, TypeScript lets an
 * `INITIATED` item pass where an approved one is expected, and its logo is then simply undefined.
 * `createdAt` of a cancellation may be a number or a string, so it needs normalising before it is
 * compared or sorted.
 */
export type MandatesFieldsFragment = { __typename?: 'Mandates', APPROVED: Array<{ __typename?: 'Mandate', externalId: string, mandateType?: string | null, mandateProvider?: string | null, razorpayUseCase: Types.UseCase, mandateAmount?: number | null, bankAccountNumber?: string | null, bankName?: string | null, ifscCode?: string | null, bankLogoUrl?: string | null, mandateCancellation?: { __typename?: 'MandateCancellation', status: string, createdAt: number | string } | null }>, INITIATED: Array<{ __typename?: 'Mandate', externalId: string, mandateType?: string | null, mandateProvider?: string | null, razorpayUseCase: Types.UseCase, mandateAmount?: number | null, bankAccountNumber?: string | null, bankName?: string | null, ifscCode?: string | null, mandateCancellation?: { __typename?: 'MandateCancellation', status: string, createdAt: number | string } | null }>, DEACTIVATED: Array<{ __typename?: 'Mandate', externalId: string, mandateType?: string | null, mandateProvider?: string | null, razorpayUseCase: Types.UseCase, mandateAmount?: number | null, bankAccountNumber?: string | null, bankName?: string | null, ifscCode?: string | null, mandateCancellation?: { __typename?: 'MandateCancellation', status: string, createdAt: number | string } | null }>, REJECTED: Array<{ __typename?: 'Mandate', externalId: string, mandateType?: string | null, mandateProvider?: string | null, razorpayUseCase: Types.UseCase, mandateAmount?: number | null, bankAccountNumber?: string | null, bankName?: string | null, ifscCode?: string | null, mandateCancellation?: { __typename?: 'MandateCancellation', status: string, createdAt: number | string } | null }> };

/**
 * No variables are accepted: the `never` index signature turns any property, even a misspelt
 * option placed here by mistake, into a type error.
 */
export type GetMandatesQueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * The fragment's fields are written out in `mandates`, so the non-null value fits
 * `MandatesFieldsFragment` directly. Only the wrapper needs a null check:
 * `data.mandates?.APPROVED` is either undefined or an array, and the array's items are never null
 * in this type.
 */
export type GetMandatesQuery = { __typename?: 'Query', mandates?: { __typename?: 'Mandates', APPROVED: Array<{ __typename?: 'Mandate', externalId: string, mandateType?: string | null, mandateProvider?: string | null, razorpayUseCase: Types.UseCase, mandateAmount?: number | null, bankAccountNumber?: string | null, bankName?: string | null, ifscCode?: string | null, bankLogoUrl?: string | null, mandateCancellation?: { __typename?: 'MandateCancellation', status: string, createdAt: number | string } | null }>, INITIATED: Array<{ __typename?: 'Mandate', externalId: string, mandateType?: string | null, mandateProvider?: string | null, razorpayUseCase: Types.UseCase, mandateAmount?: number | null, bankAccountNumber?: string | null, bankName?: string | null, ifscCode?: string | null, mandateCancellation?: { __typename?: 'MandateCancellation', status: string, createdAt: number | string } | null }>, DEACTIVATED: Array<{ __typename?: 'Mandate', externalId: string, mandateType?: string | null, mandateProvider?: string | null, razorpayUseCase: Types.UseCase, mandateAmount?: number | null, bankAccountNumber?: string | null, bankName?: string | null, ifscCode?: string | null, mandateCancellation?: { __typename?: 'MandateCancellation', status: string, createdAt: number | string } | null }>, REJECTED: Array<{ __typename?: 'Mandate', externalId: string, mandateType?: string | null, mandateProvider?: string | null, razorpayUseCase: Types.UseCase, mandateAmount?: number | null, bankAccountNumber?: string | null, bankName?: string | null, ifscCode?: string | null, mandateCancellation?: { __typename?: 'MandateCancellation', status: string, createdAt: number | string } | null }> } | null };

export type GetSipOrdersQueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * The data nests as order, order items, `referItem`, then `sipDetails`, and each step below the
 * order can be null, so a read of `nextSipInstallmentDate` needs optional chaining all the way
 * down. An order's `id` is a string while an item's `id` and `productId` are numbers, so a strict
 * comparison between an order id and an item id never matches. Dates are typed as strings, and
 * `startDate` and `endDate` exist both on the order and in `sipDetails`. The order has
 * `createdAt`, whereas the schedule has `created_at`.
 */
export type GetSipOrdersQuery = { __typename?: 'Query', sipOrders?: Array<{ __typename?: 'SipOrder', id: string, status?: string | null, totalAmount?: number | null, createdAt?: string | null, updatedAt?: string | null, frequency?: string | null, mandateId?: string | null, startDate?: string | null, endDate?: string | null, sipType?: string | null, orderItems?: Array<{ __typename?: 'SipOrderItem', id: number, productId: number, amount?: number | null, itemType?: Types.InvestmentType | null, productName?: string | null, productImagedUrl?: string | null, referItem?: { __typename?: 'SipOrderItemState', id: string, isPaused?: boolean | null, sipDetails?: { __typename?: 'SipSchedule', id: string, orderFrequency?: string | null, orderGenerationDate?: string | null, firstInstallmentDate?: string | null, startDate?: string | null, endDate?: string | null, created_at?: string | null, updated_at?: string | null, amcInstallmentNumber?: number | null, nextSipInstallmentDate?: string | null } | null } | null }> | null }> | null };

/**
 * `autoPayInfos` is required, so it can be mapped without a null check, though it may be empty.
 * Within an entry, `title` and `description` are nullable objects whose `text` is required: once
 * the object is there, so is the string. The `light` and `dark` image addresses can be missing
 * separately.
 */
export type MandateV2InstructionsFieldsFragment = { __typename?: 'MandateV2InstructionsResponse', selectBankAccountDescription?: string | null, autoPayInfos: Array<{ __typename?: 'AutoPayInfo', type?: string | null, marginBottom?: number | null, image?: { __typename?: 'InstructionImage', width?: number | null, height?: number | null, light?: { __typename?: 'InstructionImageAddress', url?: string | null } | null, dark?: { __typename?: 'InstructionImageAddress', url?: string | null } | null } | null, title?: { __typename?: 'InstructionText', text: string } | null, description?: { __typename?: 'InstructionText', text: string } | null }> };

export type GetMandateV2InstructionsQueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * The instructions can be null as a whole even though the list inside them is required. Code that
 * renders `autoPayInfos` has to guard `mandateV2Instructions` first, after which the value can go
 * to a helper typed with `MandateV2InstructionsFieldsFragment`.
 */
export type GetMandateV2InstructionsQuery = { __typename?: 'Query', mandateV2Instructions?: { __typename?: 'MandateV2InstructionsResponse', selectBankAccountDescription?: string | null, autoPayInfos: Array<{ __typename?: 'AutoPayInfo', type?: string | null, marginBottom?: number | null, image?: { __typename?: 'InstructionImage', width?: number | null, height?: number | null, light?: { __typename?: 'InstructionImageAddress', url?: string | null } | null, dark?: { __typename?: 'InstructionImageAddress', url?: string | null } | null } | null, title?: { __typename?: 'InstructionText', text: string } | null, description?: { __typename?: 'InstructionText', text: string } | null }> } | null };

/**
 * All four variables are optional, so an empty object passes the compiler. A forgotten value is
 * therefore not reported at the call site and has to be caught by the caller or answered by the
 * server.
 */
export type CreateMandateMutationVariables = Types.Exact<{
  /**
   * The limit is sent as a string, although mandate amounts in the results are numbers. A caller
   * holding 5000 has to pass `'5000'`; the bare number does not type-check.
   */
  maxAmount?: Types.InputMaybe<Types.Scalars['String']['input']>;
  frequencyType?: Types.InputMaybe<Types.Scalars['String']['input']>;
  mandateMethod?: Types.InputMaybe<Types.Scalars['String']['input']>;
  useCase?: Types.InputMaybe<Types.UseCase>;
}>;


/**
 * `callbackUrl` and `checkoutParams` are nullable independently, so a caller has to handle an
 * answer with either one missing. Inside `checkoutParams`, `amount` is a string, while
 * `recurringToken.maxAmount` is a number, so the two need converting before they are compared.
 * `recurring` is a string as well: a truthiness test on it is true for any non-empty text, even
 * `'false'`, so compare it with a specific value.
 */
export type CreateMandateMutation = { __typename?: 'Mutation', createMandate?: { __typename?: 'CreatedMandate', callbackUrl?: string | null, checkoutParams?: { __typename?: 'MandateCheckoutParams', name: string, amount: string, orderId: string, key: string, customerId: string, recurring: string, prefill?: { __typename?: 'MandatePrefill', contact?: string | null, email?: string | null } | null, recurringToken?: { __typename?: 'RecurringToken', expireBy?: number | null, maxAmount?: number | null } | null } | null } | null };

export type CreateMandateV2MutationVariables = Types.Exact<{
  /**
   * The wrapper is optional, so the compiler accepts a call without any request. The fields inside
   * are checked against `CreateMandateRequest` only when the object is supplied.
   */
  createMandateRequest?: Types.InputMaybe<Types.CreateMandateRequest>;
}>;


/**
 * The selection is identical to that of `createMandate`; only the root field differs. Code that
 * handles the result can serve both mutations if it receives the `CreatedMandate` value itself and
 * not the whole `data` object.
 */
export type CreateMandateV2Mutation = { __typename?: 'Mutation', createMandateV2?: { __typename?: 'CreatedMandate', callbackUrl?: string | null, checkoutParams?: { __typename?: 'MandateCheckoutParams', name: string, amount: string, orderId: string, key: string, customerId: string, recurring: string, prefill?: { __typename?: 'MandatePrefill', contact?: string | null, email?: string | null } | null, recurringToken?: { __typename?: 'RecurringToken', expireBy?: number | null, maxAmount?: number | null } | null } | null } | null };

/**
 * The input names a payment, not a mandate; the mandate's `externalId` comes back in the answer.
 * Both variables are optional to the compiler, so a missing `paymentId` is not flagged where the
 * mutation is called.
 */
export type ProcessMandateMutationVariables = Types.Exact<{
  paymentId?: Types.InputMaybe<Types.Scalars['String']['input']>;
  useCase?: Types.InputMaybe<Types.UseCase>;
}>;


/**
 * `success` is nullable here, unlike in the cancel mutation, so the answer has more than two
 * states. `success === false` misses null and undefined; testing `success === true` puts every
 * unclear answer on the failure side. `externalId` and `mandateAmount` can also be null,
 * independently of `success`.
 */
export type ProcessMandateMutation = { __typename?: 'Mutation', processMandate?: { __typename?: 'ProcessedMandate', success?: boolean | null, mandateAmount?: number | null, externalId?: string | null } | null };

export type CancelMandateMutationVariables = Types.Exact<{
  /**
   * Mandate items in `GetMandates` have a required `externalId` string, which fits this variable
   * without conversion. The variable itself is optional, so calling without it still compiles.
   */
  externalId?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


/**
 * The answer holds a flag and no mandate, so Apollo has nothing in it with which to update
 * mandates already in the cache. A screen that shows the lists needs a refetch or an explicit
 * cache update to reflect the cancellation.
 */
export type CancelMandateMutation = { __typename?: 'Mutation', cancelMandate?: { __typename?: 'Outcome', success: boolean } | null };

export type CheckMandateAvailabilityQueryVariables = Types.Exact<{
  useCase?: Types.InputMaybe<Types.UseCase>;
  /**
   * A number here, in contrast to the string `maxAmount` of `createMandate`. The same amount of
   * 5000 is passed as `5000` to this query and as `'5000'` to that mutation.
   */
  amount?: Types.InputMaybe<Types.Scalars['Float']['input']>;
  /**
   * The GraphQL type is `Int`, which TypeScript shows as a plain number. A value such as 1.5
   * satisfies the compiler but is rejected when the server coerces the variable.
   */
  bankDetailsId?: Types.InputMaybe<Types.Scalars['Int']['input']>;
}>;


/**
 * The whole object is null or both fields are present, so a single check on
 * `checkMandateAvailability` is enough before using the id and the amount. Null carries no reason,
 * so a caller cannot tell from it why there is no mandate.
 */
export type CheckMandateAvailabilityQuery = { __typename?: 'Query', checkMandateAvailability?: { __typename?: 'AvailableMandate', externalId: string, mandateAmount: number } | null };

export type GetSipOrdersAndMinMandateAmtQueryVariables = Types.Exact<{
  /**
   * `useCase` is the only variable, while the query has two root fields. It is optional, so a call
   * without it compiles and leaves the choice of use case to the server.
   */
  useCase?: Types.InputMaybe<Types.UseCase>;
}>;


/**
 * The orders have the same fields as in `GetSipOrders`, so a component typed for those accepts
 * these as well. `minMandateAmt` and `sipOrders` can each be null without the other. A minimum of
 * 0 is a valid number, so use `??` for a fallback; `||` would replace 0 too.
 */
export type GetSipOrdersAndMinMandateAmtQuery = { __typename?: 'Query', minMandateAmt?: number | null, sipOrders?: Array<{ __typename?: 'SipOrder', id: string, status?: string | null, totalAmount?: number | null, createdAt?: string | null, updatedAt?: string | null, frequency?: string | null, mandateId?: string | null, startDate?: string | null, endDate?: string | null, sipType?: string | null, orderItems?: Array<{ __typename?: 'SipOrderItem', id: number, productId: number, amount?: number | null, itemType?: Types.InvestmentType | null, productName?: string | null, productImagedUrl?: string | null, referItem?: { __typename?: 'SipOrderItemState', id: string, isPaused?: boolean | null, sipDetails?: { __typename?: 'SipSchedule', id: string, orderFrequency?: string | null, orderGenerationDate?: string | null, firstInstallmentDate?: string | null, startDate?: string | null, endDate?: string | null, created_at?: string | null, updated_at?: string | null, amcInstallmentNumber?: number | null, nextSipInstallmentDate?: string | null } | null } | null }> | null }> | null };

export type GetSipOrdersAndMinMandateAmtWithBankAccountQueryVariables = Types.Exact<{
  useCase?: Types.InputMaybe<Types.UseCase>;
}>;


/**
 * The account can be null, for instance while the orders are present, so it needs its own check.
 * When it exists, `id` and `primary` are certain, but the bank's name and code are not, so a label
 * built from them needs a fallback. Its numeric `id` has the type that `bankDetailsId` takes in
 * `CheckMandateAvailability`.
 */
export type GetSipOrdersAndMinMandateAmtWithBankAccountQuery = { __typename?: 'Query', minMandateAmt?: number | null, sipOrders?: Array<{ __typename?: 'SipOrder', id: string, status?: string | null, totalAmount?: number | null, createdAt?: string | null, updatedAt?: string | null, frequency?: string | null, mandateId?: string | null, startDate?: string | null, endDate?: string | null, sipType?: string | null, orderItems?: Array<{ __typename?: 'SipOrderItem', id: number, productId: number, amount?: number | null, itemType?: Types.InvestmentType | null, productName?: string | null, productImagedUrl?: string | null, referItem?: { __typename?: 'SipOrderItemState', id: string, isPaused?: boolean | null, sipDetails?: { __typename?: 'SipSchedule', id: string, orderFrequency?: string | null, orderGenerationDate?: string | null, firstInstallmentDate?: string | null, startDate?: string | null, endDate?: string | null, created_at?: string | null, updated_at?: string | null, amcInstallmentNumber?: number | null, nextSipInstallmentDate?: string | null } | null } | null }> | null }> | null, primaryBankAccountOfUserForPayment?: { __typename?: 'PayingAccount', id: number, primary: boolean, nameOfBank?: string | null, bankCode?: string | null, bank?: string | null } | null };

/**
 * The page data depends on no input from the caller, so a screen for one particular fund has to
 * get that fund's own data elsewhere.
 */
export type GetFundInvestmentPageDataQueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * `errors` mirrors `entity` under other keys: messages for `entity.userPersonalDetails.pan` are in
 * `errors.UserPersonalDetailsDTO.pan`, and bank and FATCA details follow the same pattern. Each
 * error field is a list of strings or null, whatever the type of the field it belongs to. Nominees
 * are flat fields: the first has no number (`nomineeName`), the others have 2 and 3
 * (`nominee2Name`), so a loop has to treat the first specially. `mandates` has only `APPROVED`
 * with two fields here, so it does not fit `MandatesFieldsFragment`.
 */
export type GetFundInvestmentPageDataQuery = { __typename?: 'Query', pendingActions?: Array<Types.PendingActions> | null, userDetails?: { __typename?: 'UserDetails', ndmlKycEnabledForUser?: boolean | null, entity?: { __typename?: 'UserEntity', hasUserInvested?: boolean | null, id: string, userPersonalDetails?: { __typename?: 'UserPersonalDetails', fullName?: string | null, phone?: string | null, address?: string | null, dateOfBirth?: string | null, occupationCode?: string | null, pan?: string | null, adhar?: string | null, voterCardNumber?: string | null, drivingLicenseNumber?: string | null, passportNumber?: string | null, email?: string | null, kycStatus?: string | null, kycMode?: string | null, kycIpv?: string | null, nationality?: string | null, pincode?: string | null, state?: string | null, city?: string | null, district?: string | null, country?: string | null, fathersName?: string | null, gender?: Types.Gender | null, maritalStatus?: Types.MaritalStatus | null, nomineeAdded?: boolean | null, nomineeName?: string | null, nomineeRelation?: string | null, nomineeDateOfBirth?: string | null, nomineePercentageShare?: string | null, nomineeIdType?: string | null, nomineeIdValue?: string | null, nomineeEmail?: string | null, nomineePhone?: string | null, nomineeAddress?: string | null, nomineeCity?: string | null, nomineePinCode?: string | null, nominee2Name?: string | null, nominee2Relation?: string | null, nominee2DateOfBirth?: string | null, nominee2PercentageShare?: string | null, nominee2IdType?: string | null, nominee2IdValue?: string | null, nominee2Email?: string | null, nominee2Phone?: string | null, nominee2Address?: string | null, nominee2City?: string | null, nominee2PinCode?: string | null, nominee3Name?: string | null, nominee3Relation?: string | null, nominee3DateOfBirth?: string | null, nominee3PercentageShare?: string | null, nominee3IdType?: string | null, nominee3IdValue?: string | null, nominee3Email?: string | null, nominee3Phone?: string | null, nominee3Address?: string | null, nominee3City?: string | null, nominee3PinCode?: string | null, fathersOrSpouseFirstName?: string | null, fathersOrSpouseMiddleName?: string | null, fathersOrSpouseLastName?: string | null, mothersFirstName?: string | null, mothersMiddleName?: string | null, mothersLastName?: string | null, prefix?: string | null, firstName?: string | null, middleName?: string | null, lastName?: string | null, ckycStatus?: string | null, nomineeOpted?: boolean | null, nomineeIncludedInSOA?: boolean | null, userSignatureStatus?: string | null } | null, userBankDetails?: { __typename?: 'UserBankDetails', accountNo?: string | null, ifscCode?: string | null, cityOfBank?: string | null, nameOfBank?: string | null, bankCode?: string | null, bank?: string | null, accountType?: string | null, branchName?: string | null } | null, userFatcaDetails?: { __typename?: 'UserFatcaDetails', placeOfBirth?: string | null, countryOfBirth?: string | null, annualIncomeCategory?: string | null, isTaxPayerOutsideIndia?: boolean | null, pepStatus?: string | null, sourceOfWealth?: string | null, taxResidenceCountry?: string | null, taxPayerId?: string | null } | null } | null, errors?: { __typename?: 'UserErrors', UserPersonalDetailsDTO?: { __typename?: 'UserPersonalDetailsErrors', fullName?: Array<string> | null, phone?: Array<string> | null, address?: Array<string> | null, dateOfBirth?: Array<string> | null, occupationCode?: Array<string> | null, pan?: Array<string> | null, adhar?: Array<string> | null, voterCardNumber?: Array<string> | null, drivingLicenseNumber?: Array<string> | null, passportNumber?: Array<string> | null, email?: Array<string> | null, kycStatus?: Array<string> | null, kycMode?: Array<string> | null, kycIpv?: Array<string> | null, nationality?: Array<string> | null, pincode?: Array<string> | null, state?: Array<string> | null, city?: Array<string> | null, district?: Array<string> | null, country?: Array<string> | null, fathersName?: Array<string> | null, gender?: Array<string> | null, maritalStatus?: Array<string> | null, nomineeAdded?: Array<string> | null, nomineeName?: Array<string> | null, nomineeRelation?: Array<string> | null, nomineeDateOfBirth?: Array<string> | null, nomineePercentageShare?: Array<string> | null, nomineeIdType?: Array<string> | null, nomineeIdValue?: Array<string> | null, nomineeEmail?: Array<string> | null, nomineePhone?: Array<string> | null, nomineeAddress?: Array<string> | null, nomineeCity?: Array<string> | null, nomineePinCode?: Array<string> | null, nominee2Name?: Array<string> | null, nominee2Relation?: Array<string> | null, nominee2DateOfBirth?: Array<string> | null, nominee2PercentageShare?: Array<string> | null, nominee2IdType?: Array<string> | null, nominee2IdValue?: Array<string> | null, nominee2Email?: Array<string> | null, nominee2Phone?: Array<string> | null, nominee2Address?: Array<string> | null, nominee2City?: Array<string> | null, nominee2PinCode?: Array<string> | null, nominee3Name?: Array<string> | null, nominee3Relation?: Array<string> | null, nominee3DateOfBirth?: Array<string> | null, nominee3PercentageShare?: Array<string> | null, nominee3IdType?: Array<string> | null, nominee3IdValue?: Array<string> | null, nominee3Email?: Array<string> | null, nominee3Phone?: Array<string> | null, nominee3Address?: Array<string> | null, nominee3City?: Array<string> | null, nominee3PinCode?: Array<string> | null, fathersOrSpouseFirstName?: Array<string> | null, fathersOrSpouseMiddleName?: Array<string> | null, fathersOrSpouseLastName?: Array<string> | null, mothersFirstName?: Array<string> | null, mothersMiddleName?: Array<string> | null, mothersLastName?: Array<string> | null, prefix?: Array<string> | null, firstName?: Array<string> | null, middleName?: Array<string> | null, lastName?: Array<string> | null, ckycStatus?: Array<string> | null, nomineeOpted?: Array<string> | null, nomineeIncludedInSOA?: Array<string> | null, userSignatureStatus?: Array<string> | null } | null, UserBankDetailsDTO?: { __typename?: 'UserBankDetailsErrors', accountNo?: Array<string> | null, ifscCode?: Array<string> | null, cityOfBank?: Array<string> | null, nameOfBank?: Array<string> | null, bankCode?: Array<string> | null, bank?: Array<string> | null, accountType?: Array<string> | null, branchName?: Array<string> | null } | null, UserFatcaDetailsDTO?: { __typename?: 'UserFatcaDetailsErrors', placeOfBirth?: Array<string> | null, countryOfBirth?: Array<string> | null, annualIncomeCategory?: Array<string> | null, isTaxPayerOutsideIndia?: Array<string> | null, pepStatus?: Array<string> | null, sourceOfWealth?: Array<string> | null, taxResidenceCountry?: Array<string> | null, taxPayerId?: Array<string> | null } | null } | null } | null, mandates?: { __typename?: 'Mandates', APPROVED: Array<{ __typename?: 'Mandate', externalId: string, mandateAmount?: number | null }> } | null, virtualPortfolioInfo?: { __typename?: 'VirtualPortfolioInfo', amount?: number | null, virtualFolioEnabled?: boolean | null } | null };
