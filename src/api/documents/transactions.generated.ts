// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, mutationHook, queryHook } from '@/api/hooks';
import * as documents from './transactions';

/**
 * A fragment is not an executable operation, so it gets a typed document but no hook. The types it
 * names are declared further down, which is fine because types have no run-time order.
 */
export const InvestmentTransactionsV2ResponseListFieldsFragmentDoc = documents.InvestmentTransactionsV2ResponseListFields as TypedDocumentNode<InvestmentTransactionsV2ResponseListFieldsFragment>;

/**
 * Takes the fragment type alone; the variables argument is left to its default because this
 * fragment uses no variables.
 */
export const OrderTrackingDetailsFieldsFragmentDoc = documents.OrderTrackingDetailsFields as TypedDocumentNode<OrderTrackingDetailsFieldsFragment>;

/**
 * The document is typed once here and then handed to both hook factories, so result and variables
 * types cannot drift apart between the two hooks.
 */
export const GetInvestmentTransactionsV2Document = documents.GetInvestmentTransactionsV2 as TypedDocumentNode<GetInvestmentTransactionsV2Query, GetInvestmentTransactionsV2QueryVariables>;
export const useGetInvestmentTransactionsV2Query = queryHook(GetInvestmentTransactionsV2Document);
/**
 * Receives the same document object as the hook above, so a change to the selection reaches both
 * hooks together.
 */
export const useGetInvestmentTransactionsV2LazyQuery = lazyQueryHook(GetInvestmentTransactionsV2Document);

/**
 * Takes the same three variables as the V2 document below, yet the results differ in shape, so
 * moving a caller from one to the other means changing how it reads the data.
 */
export const GetInvestmentDetailsDocument = documents.GetInvestmentDetails as TypedDocumentNode<GetInvestmentDetailsQuery, GetInvestmentDetailsQueryVariables>;
export const useGetInvestmentDetailsQuery = queryHook(GetInvestmentDetailsDocument);
export const useGetInvestmentDetailsLazyQuery = lazyQueryHook(GetInvestmentDetailsDocument);

export const GetInvestmentDetailsV2Document = documents.GetInvestmentDetailsV2 as TypedDocumentNode<GetInvestmentDetailsV2Query, GetInvestmentDetailsV2QueryVariables>;
export const useGetInvestmentDetailsV2Query = queryHook(GetInvestmentDetailsV2Document);
export const useGetInvestmentDetailsV2LazyQuery = lazyQueryHook(GetInvestmentDetailsV2Document);

/**
 * Returns the same transaction rows as GetInvestmentDetails, without the investment status and
 * bank status around them.
 */
export const GetFundTransactionsDocument = documents.GetFundTransactions as TypedDocumentNode<GetFundTransactionsQuery, GetFundTransactionsQueryVariables>;
export const useGetFundTransactionsQuery = queryHook(GetFundTransactionsDocument);
export const useGetFundTransactionsLazyQuery = lazyQueryHook(GetFundTransactionsDocument);

/**
 * The source constant is GetDividendTranscation, while the names on this side follow the operation
 * name GetFundDividendTranscation inside it. Renaming the constant breaks this reference; renaming
 * the operation changes the names that callers import.
 */
export const GetFundDividendTranscationDocument = documents.GetDividendTranscation as TypedDocumentNode<GetFundDividendTranscationQuery, GetFundDividendTranscationQueryVariables>;
export const useGetFundDividendTranscationQuery = queryHook(GetFundDividendTranscationDocument);
export const useGetFundDividendTranscationLazyQuery = lazyQueryHook(GetFundDividendTranscationDocument);

/**
 * Needs an externalId, unlike the dividend query above, which takes no variables at all.
 */
export const GetOrderTrackingDetailsDocument = documents.GetOrderTrackingDetails as TypedDocumentNode<GetOrderTrackingDetailsQuery, GetOrderTrackingDetailsQueryVariables>;
export const useGetOrderTrackingDetailsQuery = queryHook(GetOrderTrackingDetailsDocument);
export const useGetOrderTrackingDetailsLazyQuery = lazyQueryHook(GetOrderTrackingDetailsDocument);

/**
 * A mutation gets a single hook, with no lazy counterpart, since it is run on demand rather than
 * on render.
 */
export const CancelScheduledOrderDocument = documents.CancelScheduledOrder as TypedDocumentNode<CancelScheduledOrderMutation, CancelScheduledOrderMutationVariables>;
export const useCancelScheduledOrderMutation = mutationHook(CancelScheduledOrderDocument);

/**
 * The result is built from the SipOrdersFields fragment in ./sipOrders, so an edit to that
 * fragment changes what these hooks return.
 */
export const GetSipOrderDetailsDocument = documents.GetSipOrderDetails as TypedDocumentNode<GetSipOrderDetailsQuery, GetSipOrderDetailsQueryVariables>;
export const useGetSipOrderDetailsQuery = queryHook(GetSipOrderDetailsDocument);
export const useGetSipOrderDetailsLazyQuery = lazyQueryHook(GetSipOrderDetailsDocument);

/**
 * One mutation serves both directions; the action variable tells them apart, so callers share this
 * hook for pausing and resuming.
 */
export const PauseOrResumeSipDocument = documents.PauseOrResumeSip as TypedDocumentNode<PauseOrResumeSipMutation, PauseOrResumeSipMutationVariables>;
export const usePauseOrResumeSipMutation = mutationHook(PauseOrResumeSipDocument);

/**
 * One holding row. Nearly all fields can be null or undefined, so test with == null rather than
 * truthiness: a returnValue of 0 is a real figure, not a missing one. Dates are not uniform:
 * currentNavDate and the merger dates may be a number or a string, while txnDate is a string. Ids
 * differ too: product.id is a number but productId in sipsInfo is a string, so 42 and '42' need
 * converting before they are compared.
 */
export type InvestmentTransactionsV2ResponseListFieldsFragment = { __typename?: 'InvestmentTransactionsV2ResponseList', currentAmount?: number | null, xirr?: number | null, dividendAmount?: number | null, includeImports?: boolean | null, currentNav?: number | null, currentUnits?: number | null, investedAmount?: number | null, returnValue?: number | null, returnPercentage?: number | null, redeemedAmount?: number | null, redeemedUnits?: number | null, redeemableUnits?: number | null, redeemableAmount?: number | null, avgBuyingNAV?: number | null, lockedUnits?: number | null, lockedAmount?: number | null, currentNavDate?: number | string | null, txnDate?: string | null, purchaseMode?: Types.UseCase | null, daysForFreeExit?: number | null, partialOnboarded?: boolean | null, sipsCount?: number | null, sipSwitchInProgress?: boolean | null, returnMap?: { __typename?: 'ReturnMap', RETURN_ONE_DAY?: number | null, RETURN_ONE_MONTH?: number | null } | null, percentReturnMap?: { __typename?: 'ReturnMap', RETURN_ONE_DAY?: number | null, RETURN_ONE_MONTH?: number | null } | null, portfolio?: { __typename?: 'Folio', externalId?: string | null, folioNumber?: string | null } | null, product?: { __typename?: 'HoldingProduct', isinCode?: string | null, id?: number | null, name?: string | null, imageUrl?: string | null, planType?: Types.PlanType | null, category?: string | null, subCategory?: string | null, fundType?: string | null, lockinPeriod?: number | null, expenseRatio?: number | null, minRedeemableAmount?: number | null, minRedeemableUnit?: number | null, mergedFund?: boolean | null, formerName?: string | null, exitLoad?: { __typename?: 'HoldingExitLoad', days?: number | null, percentage?: number | null } | null, ltcgTax?: { __typename?: 'HoldingTax', tax?: number | null, category?: string | null, taxableGain?: number | null, hasIndexationBenefit?: boolean | null } | null, stcgTax?: { __typename?: 'HoldingTax', tax?: number | null, category?: string | null, taxableGain?: number | null, hasIndexationBenefit?: boolean | null } | null, socialApprovalLabels?: Array<{ __typename?: 'SocialApprovalLabel', id: number, labelName: string, labelType?: string | null, priority: number, enabled: boolean, labelDescription?: string | null, icon?: Types.SocialLabelIcon | null }> | null, mergerInfo?: { __typename?: 'MergerInfo', fundName?: string | null, switchOutAmc?: string | null, switchInAmc?: string | null, switchInAmcImg?: string | null, switchOutAmcImg?: string | null, switchOutNav?: number | null, switchInNav?: number | null, switchInDate?: number | string | null, switchOutDate?: number | string | null } | null } | null, sipsInfo?: Array<{ __typename?: 'HoldingSip', sipExternalId?: string | null, productId?: string | null, folioNumber?: string | null, switchInProgress?: boolean | null }> | null, switchInProgressSips?: Array<{ __typename?: 'HoldingSip', sipExternalId?: string | null, productId?: string | null, folioNumber?: string | null, switchInProgress?: boolean | null }> | null };

/**
 * Here exitLoad is a plain number, whereas on a holding's product it is an object with days and
 * percentage. Priority occurs twice, once on a history step and once on that step's optional
 * action, so sorting steps must use the outer one. The type promises no order for history, and the
 * list itself may be null.
 */
export type OrderTrackingDetailsFieldsFragment = { __typename?: 'OrderTrackingDetails', simplifiedOrderItemStatus?: string | null, simplifiedOrderItemState?: string | null, fundId?: number | null, orderId?: string | null, folioNumber?: string | null, actualAmountAllotted?: number | null, orderItemType?: Types.OrderType | null, orderAmount?: number | null, stampDuty?: number | null, exitLoad?: number | null, unitsAllocated?: number | null, navAllocated?: number | null, date?: string | null, navDate?: string | null, sipDate?: string | null, bankAccountNumber?: string | null, bankName?: string | null, isRedeemByUnits?: boolean | null, bankLogo?: string | null, processingDate?: string | null, scheduledOrder?: boolean | null, history?: Array<{ __typename?: 'OrderStep', state?: string | null, subHeader?: string | null, message?: string | null, priority?: number | null, action?: { __typename?: 'OrderStepAction', label?: string | null, taskType?: string | null, url?: string | null, priority?: number | null } | null }> | null };

/**
 * An index signature of never rejects any key, so {} is the one object that fits; passing a
 * variable by mistake fails to compile.
 */
export type GetInvestmentTransactionsV2QueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * The row shape is written out in full instead of naming the fragment type, but TypeScript
 * compares by structure, so a row can be passed wherever
 * InvestmentTransactionsV2ResponseListFieldsFragment is expected. Both the wrapper and the list
 * inside it can be null, so readers need a fallback at each level, for example
 * data.investmentTransactionsV2?.investmentTransactions ?? [].
 */
export type GetInvestmentTransactionsV2Query = { __typename?: 'Query', investmentTransactionsV2?: { __typename?: 'InvestmentTransactionsV2', investmentTransactions?: Array<{ __typename?: 'InvestmentTransactionsV2ResponseList', currentAmount?: number | null, xirr?: number | null, dividendAmount?: number | null, includeImports?: boolean | null, currentNav?: number | null, currentUnits?: number | null, investedAmount?: number | null, returnValue?: number | null, returnPercentage?: number | null, redeemedAmount?: number | null, redeemedUnits?: number | null, redeemableUnits?: number | null, redeemableAmount?: number | null, avgBuyingNAV?: number | null, lockedUnits?: number | null, lockedAmount?: number | null, currentNavDate?: number | string | null, txnDate?: string | null, purchaseMode?: Types.UseCase | null, daysForFreeExit?: number | null, partialOnboarded?: boolean | null, sipsCount?: number | null, sipSwitchInProgress?: boolean | null, returnMap?: { __typename?: 'ReturnMap', RETURN_ONE_DAY?: number | null, RETURN_ONE_MONTH?: number | null } | null, percentReturnMap?: { __typename?: 'ReturnMap', RETURN_ONE_DAY?: number | null, RETURN_ONE_MONTH?: number | null } | null, portfolio?: { __typename?: 'Folio', externalId?: string | null, folioNumber?: string | null } | null, product?: { __typename?: 'HoldingProduct', isinCode?: string | null, id?: number | null, name?: string | null, imageUrl?: string | null, planType?: Types.PlanType | null, category?: string | null, subCategory?: string | null, fundType?: string | null, lockinPeriod?: number | null, expenseRatio?: number | null, minRedeemableAmount?: number | null, minRedeemableUnit?: number | null, mergedFund?: boolean | null, formerName?: string | null, exitLoad?: { __typename?: 'HoldingExitLoad', days?: number | null, percentage?: number | null } | null, ltcgTax?: { __typename?: 'HoldingTax', tax?: number | null, category?: string | null, taxableGain?: number | null, hasIndexationBenefit?: boolean | null } | null, stcgTax?: { __typename?: 'HoldingTax', tax?: number | null, category?: string | null, taxableGain?: number | null, hasIndexationBenefit?: boolean | null } | null, socialApprovalLabels?: Array<{ __typename?: 'SocialApprovalLabel', id: number, labelName: string, labelType?: string | null, priority: number, enabled: boolean, labelDescription?: string | null, icon?: Types.SocialLabelIcon | null }> | null, mergerInfo?: { __typename?: 'MergerInfo', fundName?: string | null, switchOutAmc?: string | null, switchInAmc?: string | null, switchInAmcImg?: string | null, switchOutAmcImg?: string | null, switchOutNav?: number | null, switchInNav?: number | null, switchInDate?: number | string | null, switchOutDate?: number | string | null } | null } | null, sipsInfo?: Array<{ __typename?: 'HoldingSip', sipExternalId?: string | null, productId?: string | null, folioNumber?: string | null, switchInProgress?: boolean | null }> | null, switchInProgressSips?: Array<{ __typename?: 'HoldingSip', sipExternalId?: string | null, productId?: string | null, folioNumber?: string | null, switchInProgress?: boolean | null }> | null }> | null } | null };

/**
 * Leaving a variable out and passing null are different requests in GraphQL: an undefined key is
 * dropped from the JSON and counts as not provided, while null is sent as an explicit value.
 */
export type GetInvestmentDetailsQueryVariables = Types.Exact<{
  folioNumber?: Types.InputMaybe<Types.Scalars['String']['input']>;
  /**
   * A string here, although a holding's product.id is a number, so a caller coming from the
   * holdings list converts 42 to '42'.
   */
  productId?: Types.InputMaybe<Types.Scalars['String']['input']>;
  fetchOngoingOrders?: Types.InputMaybe<Types.Scalars['Boolean']['input']>;
}>;


/**
 * Each row carries some figures twice: amount, nav and units are numbers, while famount, fnav and
 * funits are strings. Arithmetic belongs on the numeric ones, since '10' + '5' gives '105'. The
 * same split exists for the date, with transactionDate next to formattedTrxnDate. investmentStatus
 * is nullable as a whole, so a missing redeemable flag may come from either level.
 */
export type GetInvestmentDetailsQuery = { __typename?: 'Query', getInvestmentDetails?: { __typename?: 'InvestmentDetails', userBankStatus?: string | null, folioNumber?: string | null, productId?: string | null, fundTransactions?: Array<{ __typename?: 'FundTransaction', amount?: number | null, category?: string | null, famount?: string | null, fnav?: string | null, formattedTrxnDate?: string | null, formattedTrxnTag?: string | null, fundName?: string | null, funits?: string | null, imageUrl?: string | null, loadAmount?: number | null, nav?: number | null, processDate?: string | null, subCategory?: string | null, transactionDate?: string | null, transactionDescription?: string | null, transactionMode?: string | null, transactionNumber?: string | null, transactionType?: string | null, trxnTag?: string | null, units?: number | null }> | null, investmentStatus?: { __typename?: 'InvestmentStatus', redeemable?: boolean | null, statusMessage?: string | null, documentAvaliable?: boolean | null, investMoreVisible?: boolean | null } | null } | null };

/**
 * Identical in shape to the variables of GetInvestmentDetails, so one variables object type-checks
 * against both queries.
 */
export type GetInvestmentDetailsV2QueryVariables = Types.Exact<{
  folioNumber?: Types.InputMaybe<Types.Scalars['String']['input']>;
  productId?: Types.InputMaybe<Types.Scalars['String']['input']>;
  fetchOngoingOrders?: Types.InputMaybe<Types.Scalars['Boolean']['input']>;
}>;


/**
 * Rows are FolioTransaction, not FundTransaction: they have status, currentValue and maturityDate
 * but no string twins of the figures and no transactionNumber. The only identifier on a row is
 * orderItemExternalId, which can be null, so it needs a fallback when used as a list key.
 * mergerInfo is nullable independently of mergedFund, so check the object itself before reading
 * it.
 */
export type GetInvestmentDetailsV2Query = { __typename?: 'Query', getInvestmentDetailsV2?: { __typename?: 'InvestmentDetailsV2', mergedFund?: boolean | null, transactions?: Array<{ __typename?: 'FolioTransaction', type?: Types.InvestmentType | null, amount?: number | null, navDate?: string | null, units?: number | null, nav?: number | null, currentValue?: number | null, lockinPeriod?: number | null, status?: Types.MfTransactionsStatus | null, orderItemExternalId?: string | null, transactionDate?: string | null, maturityDate?: string | null }> | null, mergerInfo?: { __typename?: 'MergerInfo', fundName?: string | null, switchOutAmc?: string | null, switchInAmc?: string | null, switchInAmcImg?: string | null, switchOutAmcImg?: string | null, switchOutNav?: number | null, switchInNav?: number | null, switchInDate?: number | string | null, switchOutDate?: number | string | null } | null } | null };

/**
 * Lacks fetchOngoingOrders, which the two investment detail queries accept; an object literal that
 * includes it is rejected here.
 */
export type GetFundTransactionsQueryVariables = Types.Exact<{
  folioNumber?: Types.InputMaybe<Types.Scalars['String']['input']>;
  productId?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


/**
 * The root field is the list itself, without a wrapper object, so a null result and an empty list
 * are separate cases. The element shape equals fundTransactions in GetInvestmentDetailsQuery
 * because both selections splice in the same field list.
 */
export type GetFundTransactionsQuery = { __typename?: 'Query', getFundTransactions?: Array<{ __typename?: 'FundTransaction', amount?: number | null, category?: string | null, famount?: string | null, fnav?: string | null, formattedTrxnDate?: string | null, formattedTrxnTag?: string | null, fundName?: string | null, funits?: string | null, imageUrl?: string | null, loadAmount?: number | null, nav?: number | null, processDate?: string | null, subCategory?: string | null, transactionDate?: string | null, transactionDescription?: string | null, transactionMode?: string | null, transactionNumber?: string | null, transactionType?: string | null, trxnTag?: string | null, units?: number | null }> | null };

/**
 * Accepts no keys, so the dividends cannot be narrowed to one fund in the request; callers pick
 * the fund out of the result by productId.
 */
export type GetFundDividendTranscationQueryVariables = Types.Exact<{ [key: string]: never; }>;


/**
 * dividendAmount appears on the fund and again on each of its transactions, so adding both
 * together would mix two levels. productId is always present and numeric, which makes it usable
 * for matching, while transactions may be null for a fund. maturityDate may be a number or a
 * string here, though the V2 details type has it as a string only.
 */
export type GetFundDividendTranscationQuery = { __typename?: 'Query', fundDividendTransactions?: Array<{ __typename?: 'FundDividends', productId: number, fundName?: string | null, fundLogo?: string | null, planType?: Types.PlanType | null, dividendAmount?: number | null, transactions?: Array<{ __typename?: 'DividendTransaction', dividendAmount?: number | null, amount?: number | null, transactionDate?: string | null, dividendPerUnit?: number | null, availableUnits?: number | null, maturityDate?: number | string | null }> | null }> | null };

/**
 * Required, so a screen that does not know the id yet cannot build valid variables and has to hold
 * the query back.
 */
export type GetOrderTrackingDetailsQueryVariables = Types.Exact<{
  externalId: Types.Scalars['String']['input'];
}>;


/**
 * Matches OrderTrackingDetailsFieldsFragment in structure, so the payload can go straight to code
 * typed with that fragment once null is ruled out. No field named id is selected, so under
 * Apollo's default cache keys the payload is stored beneath the query field and its externalId
 * argument rather than as an entity of its own.
 */
export type GetOrderTrackingDetailsQuery = { __typename?: 'Query', orderTrackingDetails?: { __typename?: 'OrderTrackingDetails', simplifiedOrderItemStatus?: string | null, simplifiedOrderItemState?: string | null, fundId?: number | null, orderId?: string | null, folioNumber?: string | null, actualAmountAllotted?: number | null, orderItemType?: Types.OrderType | null, orderAmount?: number | null, stampDuty?: number | null, exitLoad?: number | null, unitsAllocated?: number | null, navAllocated?: number | null, date?: string | null, navDate?: string | null, sipDate?: string | null, bankAccountNumber?: string | null, bankName?: string | null, isRedeemByUnits?: boolean | null, bankLogo?: string | null, processingDate?: string | null, scheduledOrder?: boolean | null, history?: Array<{ __typename?: 'OrderStep', state?: string | null, subHeader?: string | null, message?: string | null, priority?: number | null, action?: { __typename?: 'OrderStepAction', label?: string | null, taskType?: string | null, url?: string | null, priority?: number | null } | null }> | null } | null };

/**
 * Named invOrderId, whereas the tracking and SIP queries take externalId; variables objects are
 * therefore not interchangeable between them.
 */
export type CancelScheduledOrderMutationVariables = Types.Exact<{
  invOrderId: Types.Scalars['String']['input'];
}>;


/**
 * success is always set when the payload exists, but message may be null even then, so a failure
 * text needs a default. The response holds no order id or status, so by itself it updates no
 * cached order.
 */
export type CancelScheduledOrderMutation = { __typename?: 'Mutation', cancelScheduledOrder?: { __typename?: 'Outcome', success: boolean, message?: string | null } | null };

/**
 * Both variables are mandatory, in contrast to PauseOrResumeSip, where the same two names are
 * optional.
 */
export type GetSipOrderDetailsQueryVariables = Types.Exact<{
  externalId: Types.Scalars['String']['input'];
  /**
   * An Int here but a String in PauseOrResumeSip and in the investment detail queries, so the same
   * product is 42 in this call and '42' in those.
   */
  productId: Types.Scalars['Int']['input'];
}>;


/**
 * Each object level has its own id, numeric for order items and a string for the order, the
 * referItem and its sipDetails. Start and end dates exist on both the order and sipDetails, and
 * they are separate nullable fields. The pause flag sits two levels down, at
 * orderItems[n].referItem.isPaused, and referItem can be null.
 */
export type GetSipOrderDetailsQuery = { __typename?: 'Query', sipOrderDetails?: { __typename?: 'SipOrder', id: string, status?: string | null, totalAmount?: number | null, createdAt?: string | null, updatedAt?: string | null, frequency?: string | null, mandateId?: string | null, startDate?: string | null, endDate?: string | null, sipType?: string | null, orderItems?: Array<{ __typename?: 'SipOrderItem', id: number, productId: number, amount?: number | null, itemType?: Types.InvestmentType | null, productName?: string | null, productImagedUrl?: string | null, referItem?: { __typename?: 'SipOrderItemState', id: string, isPaused?: boolean | null, sipDetails?: { __typename?: 'SipSchedule', id: string, orderFrequency?: string | null, orderGenerationDate?: string | null, firstInstallmentDate?: string | null, startDate?: string | null, endDate?: string | null, created_at?: string | null, updated_at?: string | null, amcInstallmentNumber?: number | null, nextSipInstallmentDate?: string | null } | null } | null }> | null } | null };

/**
 * All three keys are optional, so the compiler does not insist on an id or an action; the caller
 * has to supply them.
 */
export type PauseOrResumeSipMutationVariables = Types.Exact<{
  externalId?: Types.InputMaybe<Types.Scalars['String']['input']>;
  productId?: Types.InputMaybe<Types.Scalars['String']['input']>;
  /**
   * A free string rather than an enum, so a misspelt action compiles and would show up only when
   * the request is made.
   */
  action?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


/**
 * Returns an id under the type PausedSip, not SipOrder. With Apollo's default keys, typename plus
 * id, that is a different cache entry, so the response alone does not change isPaused on a SIP
 * order already loaded.
 */
export type PauseOrResumeSipMutation = { __typename?: 'Mutation', pauseOrResumeSip?: { __typename?: 'PausedSip', id?: string | null } | null };
