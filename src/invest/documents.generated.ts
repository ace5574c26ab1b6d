// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, mutationHook, queryHook } from '@/api/hooks';
import * as documents from './documents';

export const GetNextSipDateDocument = documents.GetNextSipDate as TypedDocumentNode<GetNextSipDateQuery, GetNextSipDateQueryVariables>;
export const useGetNextSipDateQuery = queryHook(GetNextSipDateDocument);
export const useGetNextSipDateLazyQuery = lazyQueryHook(GetNextSipDateDocument);

export const GetOfferStateDocument = documents.GetOfferState as TypedDocumentNode<GetOfferStateQuery, GetOfferStateQueryVariables>;
export const useGetOfferStateQuery = queryHook(GetOfferStateDocument);
export const useGetOfferStateLazyQuery = lazyQueryHook(GetOfferStateDocument);

export const UpdateCartDocument = documents.UpdateCart as TypedDocumentNode<UpdateCartMutation, UpdateCartMutationVariables>;
export const useUpdateCartMutation = mutationHook(UpdateCartDocument);

export const UpdateCartAndPlaceOrderDocument = documents.UpdateCartAndPlaceOrder as TypedDocumentNode<UpdateCartAndPlaceOrderMutation, UpdateCartAndPlaceOrderMutationVariables>;
export const useUpdateCartAndPlaceOrderMutation = mutationHook(UpdateCartAndPlaceOrderDocument);

export const UpdateCartAndPlaceOrderForPackDocument = documents.UpdateCartAndPlaceOrderForPack as TypedDocumentNode<UpdateCartAndPlaceOrderForPackMutation, UpdateCartAndPlaceOrderForPackMutationVariables>;
export const useUpdateCartAndPlaceOrderForPackMutation = mutationHook(UpdateCartAndPlaceOrderForPackDocument);

export const UpdateCartAndPlaceOrderForPackV2Document = documents.UpdateCartAndPlaceOrderForPackV2 as TypedDocumentNode<UpdateCartAndPlaceOrderForPackV2Mutation, UpdateCartAndPlaceOrderForPackV2MutationVariables>;
export const useUpdateCartAndPlaceOrderForPackV2Mutation = mutationHook(UpdateCartAndPlaceOrderForPackV2Document);

export const UpdateCartAndScheduleOrderDocument = documents.UpdateCartAndScheduleOrder as TypedDocumentNode<UpdateCartAndScheduleOrderMutation, UpdateCartAndScheduleOrderMutationVariables>;
export const useUpdateCartAndScheduleOrderMutation = mutationHook(UpdateCartAndScheduleOrderDocument);

export const PlaceOrderDocument = documents.PlaceOrder as TypedDocumentNode<PlaceOrderMutation, PlaceOrderMutationVariables>;
export const usePlaceOrderMutation = mutationHook(PlaceOrderDocument);

export const ProcessPaymentDocument = documents.ProcessPayment as TypedDocumentNode<ProcessPaymentMutation, ProcessPaymentMutationVariables>;
export const useProcessPaymentMutation = mutationHook(ProcessPaymentDocument);

export const GetOrderHistoryDocument = documents.GetOrderHistory as TypedDocumentNode<GetOrderHistoryQuery, GetOrderHistoryQueryVariables>;
export const useGetOrderHistoryQuery = queryHook(GetOrderHistoryDocument);
export const useGetOrderHistoryLazyQuery = lazyQueryHook(GetOrderHistoryDocument);

export const GetConfigForRazorpayErrorDocument = documents.GetConfigForRazorpayError as TypedDocumentNode<GetConfigForRazorpayErrorQuery, GetConfigForRazorpayErrorQueryVariables>;
export const useGetConfigForRazorpayErrorQuery = queryHook(GetConfigForRazorpayErrorDocument);
export const useGetConfigForRazorpayErrorLazyQuery = lazyQueryHook(GetConfigForRazorpayErrorDocument);

export const ValidateVpaDocument = documents.ValidateVpa as TypedDocumentNode<ValidateVpaQuery, ValidateVpaQueryVariables>;
export const useValidateVpaQuery = queryHook(ValidateVpaDocument);
export const useValidateVpaLazyQuery = lazyQueryHook(ValidateVpaDocument);

export const DowntimeDetailsDocument = documents.FetchAllDowntimes as TypedDocumentNode<DowntimeDetailsQuery, DowntimeDetailsQueryVariables>;
export const useDowntimeDetailsQuery = queryHook(DowntimeDetailsDocument);
export const useDowntimeDetailsLazyQuery = lazyQueryHook(DowntimeDetailsDocument);

export const UserBankAccountsForPaymentDocument = documents.FetchBankAccountsForPayment as TypedDocumentNode<UserBankAccountsForPaymentQuery, UserBankAccountsForPaymentQueryVariables>;
export const useUserBankAccountsForPaymentQuery = queryHook(UserBankAccountsForPaymentDocument);
export const useUserBankAccountsForPaymentLazyQuery = lazyQueryHook(UserBankAccountsForPaymentDocument);

export const UserBankAccountsForPaymentV2Document = documents.FetchBankAccountsForPaymentV2 as TypedDocumentNode<UserBankAccountsForPaymentV2Query, UserBankAccountsForPaymentV2QueryVariables>;
export const useUserBankAccountsForPaymentV2Query = queryHook(UserBankAccountsForPaymentV2Document);
export const useUserBankAccountsForPaymentV2LazyQuery = lazyQueryHook(UserBankAccountsForPaymentV2Document);

export type GetNextSipDateQueryVariables = Types.Exact<{
  day: Types.Scalars['String']['input'];
  sipStartDate: Types.Scalars['String']['input'];
  productId: Types.Scalars['String']['input'];
}>;


export type GetNextSipDateQuery = { __typename?: 'Query', nextSipDate?: { __typename?: 'NextSipDate', day: number, nextDate: string } | null };

export type GetOfferStateQueryVariables = Types.Exact<{
  fundId: Types.Scalars['String']['input'];
}>;


export type GetOfferStateQuery = { __typename?: 'Query', fundDetailv2?: { __typename?: 'FundDetailv2', id: string, nfoDetails?: { __typename?: 'NfoDetails', nfoState?: Types.NfoState | null } | null } | null };

export type UpdateCartMutationVariables = Types.Exact<{
  productId?: Types.InputMaybe<Types.Scalars['Int']['input']>;
  amount?: Types.InputMaybe<Types.Scalars['String']['input']>;
  itemType?: Types.InputMaybe<Types.InvestmentType>;
}>;


export type UpdateCartMutation = { __typename?: 'Mutation', updateCart?: { __typename?: 'UpdatedCart', anonId?: string | null, totalAmount?: number | null } | null };

export type UpdateCartAndPlaceOrderMutationVariables = Types.Exact<{
  productId?: Types.InputMaybe<Types.Scalars['Int']['input']>;
  amount?: Types.InputMaybe<Types.Scalars['String']['input']>;
  itemType?: Types.InputMaybe<Types.InvestmentType>;
}>;


export type UpdateCartAndPlaceOrderMutation = { __typename?: 'Mutation', updateCartAndPlaceOrder?: { __typename?: 'PlacedOrder', checkoutParams?: { __typename?: 'CheckoutParams', name: string, amount: string, order_id: string, key: string, prefill: { __typename?: 'CheckoutPrefill', name?: string | null, contact?: string | null, email?: string | null } } | null } | null };

export type UpdateCartAndPlaceOrderForPackMutationVariables = Types.Exact<{
  sourceType?: Types.InputMaybe<Types.Scalars['String']['input']>;
  sourceValue?: Types.InputMaybe<Types.Scalars['String']['input']>;
  items?: Types.InputMaybe<Array<Types.InputMaybe<Types.CartItem>> | Types.InputMaybe<Types.CartItem>>;
  sipDate?: Types.InputMaybe<Types.Scalars['Int']['input']>;
}>;


export type UpdateCartAndPlaceOrderForPackMutation = { __typename?: 'Mutation', updateCartAndPlaceOrderForPack?: { __typename?: 'PlacedOrder', useCase?: Types.UseCase | null, checkoutParams?: { __typename?: 'CheckoutParams', name: string, amount: string, order_id: string, key: string, prefill: { __typename?: 'CheckoutPrefill', name?: string | null, contact?: string | null, email?: string | null } } | null } | null };

export type UpdateCartAndPlaceOrderForPackV2MutationVariables = Types.Exact<{
  sourceType?: Types.InputMaybe<Types.Scalars['String']['input']>;
  sourceValue?: Types.InputMaybe<Types.Scalars['String']['input']>;
  items?: Types.InputMaybe<Array<Types.InputMaybe<Types.CartItem>> | Types.InputMaybe<Types.CartItem>>;
  sipDate?: Types.InputMaybe<Types.Scalars['Int']['input']>;
  bankDetailsId?: Types.InputMaybe<Types.Scalars['Int']['input']>;
  mode?: Types.InputMaybe<Types.PaymentMode>;
  token?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type UpdateCartAndPlaceOrderForPackV2Mutation = { __typename?: 'Mutation', updateCartAndPlaceOrderForPackV2?: { __typename?: 'PlacedOrder', useCase?: Types.UseCase | null, checkoutParams?: { __typename?: 'CheckoutParams', name: string, amount: string, order_id: string, key: string, prefill: { __typename?: 'CheckoutPrefill', name?: string | null, contact?: string | null, email?: string | null } } | null } | null };

export type UpdateCartAndScheduleOrderMutationVariables = Types.Exact<{
  sourceType?: Types.InputMaybe<Types.Scalars['String']['input']>;
  sourceValue?: Types.InputMaybe<Types.Scalars['String']['input']>;
  items?: Types.InputMaybe<Array<Types.InputMaybe<Types.CartItem>> | Types.InputMaybe<Types.CartItem>>;
  sipDate?: Types.InputMaybe<Types.Scalars['Int']['input']>;
  orderScheduleInfo?: Types.InputMaybe<Types.OrderScheduleInfo>;
  token?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type UpdateCartAndScheduleOrderMutation = { __typename?: 'Mutation', updateCartAndScheduleOrder?: { __typename?: 'Outcome', success: boolean } | null };

export type PlaceOrderMutationVariables = Types.Exact<{ [key: string]: never; }>;


export type PlaceOrderMutation = { __typename?: 'Mutation', placeOrder?: { __typename?: 'Outcome', success: boolean } | null };

export type ProcessPaymentMutationVariables = Types.Exact<{
  paymentId?: Types.InputMaybe<Types.Scalars['String']['input']>;
  orderId?: Types.InputMaybe<Types.Scalars['String']['input']>;
  signature?: Types.InputMaybe<Types.Scalars['String']['input']>;
  useCase?: Types.InputMaybe<Types.UseCase>;
}>;


export type ProcessPaymentMutation = { __typename?: 'Mutation', processPayment?: { __typename?: 'Outcome', success: boolean } | null };

export type GetOrderHistoryQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetOrderHistoryQuery = { __typename?: 'Query', orderHistory: Array<{ __typename?: 'OrderHistory', totalAmount: number, orderStatus: string, processingDate?: string | null, paymentStatus: string, isNfoOrder?: boolean | null, orderItems: Array<{ __typename?: 'OrderItem', productId: number, productName: string, productImageUrl: string, amount?: number | null, orderItemType: Types.OrderType, created_at: string, category: string, subCategory: string, purchaseMode: Types.UseCase, externalId: string, simplifiedOrderItemStatus: string, simplifiedOrderItemState: string }> }> };

export type GetConfigForRazorpayErrorQueryVariables = Types.Exact<{
  razorPayErrorData?: Types.InputMaybe<Types.RazorpayErrorData>;
}>;


export type GetConfigForRazorpayErrorQuery = { __typename?: 'Query', getConfigForRazorpayError?: { __typename?: 'PaymentErrorConfig', reasonCode: string, errorFormat: Types.ErrorFomat, errorMessage: string, ctas: Array<{ __typename?: 'PaymentErrorAction', label: string, target: string }> } | null };

export type ValidateVpaQueryVariables = Types.Exact<{
  vpaId: Types.Scalars['String']['input'];
}>;


export type ValidateVpaQuery = { __typename?: 'Query', validateVpa?: { __typename?: 'ValidatedVpa', success: boolean, vpa?: string | null, customer_name?: string | null } | null };

export type DowntimeDetailsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type DowntimeDetailsQuery = { __typename?: 'Query', downtimeDetails?: { __typename?: 'DowntimeDetails', netbanking: Array<{ __typename?: 'Downtime', method: string, instrument: string, severity: Types.DowntimeSeverity }>, upiPsps: Array<{ __typename?: 'Downtime', method: string, instrument: string, severity: Types.DowntimeSeverity }>, upiHandles: Array<{ __typename?: 'Downtime', method: string, instrument: string, severity: Types.DowntimeSeverity }> } | null };

export type UserBankAccountsForPaymentQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type UserBankAccountsForPaymentQuery = { __typename?: 'Query', userBankAccountsForPayment?: Array<{ __typename?: 'PaymentBankAccount', id: number, primary: boolean, accountNo?: string | null, ifscCode?: string | null, cityOfBank?: string | null, nameOfBank?: string | null, bankCode?: string | null, bank?: string | null, accountType?: string | null, branchName?: string | null, bankLogoUrl?: string | null, verified: boolean }> | null };

export type UserBankAccountsForPaymentV2QueryVariables = Types.Exact<{ [key: string]: never; }>;


export type UserBankAccountsForPaymentV2Query = { __typename?: 'Query', userBankAccountsForPaymentv2?: Array<{ __typename?: 'PaymentBankAccount', id: number, primary: boolean, accountNo?: string | null, ifscCode?: string | null, cityOfBank?: string | null, nameOfBank?: string | null, bankCode?: string | null, bank?: string | null, accountType?: string | null, branchName?: string | null, bankLogoUrl?: string | null, verified: boolean, netbankingSupported: boolean, upiSupported: boolean }> | null };
