// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { mutationHook } from '@/api/hooks';
import * as documents from './redemptions';

/**
 * The cast exists only for the compiler; at run time this is the same object that ./redemptions
 * exports. The result and variables types are not compared with the GraphQL text, so a field added
 * to the selection there stays invisible to callers until the types below are regenerated.
 */
export const UpdateCartAndRedeemDocument = documents.UpdateCartAndRedeem as TypedDocumentNode<UpdateCartAndRedeemMutation, UpdateCartAndRedeemMutationVariables>;
/**
 * Built once when the module loads, so the document constant has to be initialised above it;
 * swapping the two lines would read a const before its initialisation and throw.
 */
export const useUpdateCartAndRedeemMutation = mutationHook(UpdateCartAndRedeemDocument);

export const UpdateCartAndRedeemWithOtpDocument = documents.UpdateCartAndRedeemWithOtp as TypedDocumentNode<UpdateCartAndRedeemWithOtpMutation, UpdateCartAndRedeemWithOtpMutationVariables>;
export const useUpdateCartAndRedeemWithOtpMutation = mutationHook(UpdateCartAndRedeemWithOtpDocument);

/**
 * Pairs with a result type that holds a success flag instead of an order, so code written for the
 * order result above cannot read id or orderStatus from this one.
 */
export const UpdateCartAndInstaRedeemDocument = documents.UpdateCartAndInstaRedeem as TypedDocumentNode<UpdateCartAndInstaRedeemMutation, UpdateCartAndInstaRedeemMutationVariables>;
export const useUpdateCartAndInstaRedeemMutation = mutationHook(UpdateCartAndInstaRedeemDocument);

export const UpdateCartAndInstaRedeemWithOtpDocument = documents.UpdateCartAndInstaRedeemWithOtp as TypedDocumentNode<UpdateCartAndInstaRedeemWithOtpMutation, UpdateCartAndInstaRedeemWithOtpMutationVariables>;
export const useUpdateCartAndInstaRedeemWithOtpMutation = mutationHook(UpdateCartAndInstaRedeemWithOtpDocument);

/**
 * Each variable may be left out, so the compiler accepts { amount: '500' }, { units: '12.5' } and
 * even {}. Choosing between amount and units is left to the caller.
 */
export type UpdateCartAndRedeemMutationVariables = Types.Exact<{
  productId?: Types.InputMaybe<Types.Scalars['Int']['input']>;
  itemType?: Types.InputMaybe<Types.InvestmentType>;
  /**
   * Travels as a GraphQL String, so a numeric 500 has to be turned into '500' first; the same goes
   * for units.
   */
  amount?: Types.InputMaybe<Types.Scalars['String']['input']>;
  units?: Types.InputMaybe<Types.Scalars['String']['input']>;
  folio?: Types.InputMaybe<Types.Scalars['String']['input']>;
  redeemAll?: Types.InputMaybe<Types.Scalars['Boolean']['input']>;
  fetchOngoingOrders?: Types.InputMaybe<Types.Scalars['Boolean']['input']>;
}>;


/**
 * The payload itself can be null even when the response has data, but once it is present both id
 * and orderStatus are guaranteed by the type.
 */
export type UpdateCartAndRedeemMutation = { __typename?: 'Mutation', updateCartAndRedeem?: { __typename?: 'RedemptionOrder', id: string, orderStatus: string } | null };

export type UpdateCartAndRedeemWithOtpMutationVariables = Types.Exact<{
  productId?: Types.InputMaybe<Types.Scalars['Int']['input']>;
  itemType?: Types.InputMaybe<Types.InvestmentType>;
  /**
   * The one required variable of the eight, matching String! in the document; leaving it out is a
   * compile error.
   */
  otpToken: Types.Scalars['String']['input'];
  amount?: Types.InputMaybe<Types.Scalars['String']['input']>;
  units?: Types.InputMaybe<Types.Scalars['String']['input']>;
  folio?: Types.InputMaybe<Types.Scalars['String']['input']>;
  redeemAll?: Types.InputMaybe<Types.Scalars['Boolean']['input']>;
  fetchOngoingOrders?: Types.InputMaybe<Types.Scalars['Boolean']['input']>;
}>;


export type UpdateCartAndRedeemWithOtpMutation = { __typename?: 'Mutation', updateCartAndRedeemWithOtp?: { __typename?: 'RedemptionOrder', id: string, orderStatus: string } | null };

/**
 * Has neither redeemAll nor fetchOngoingOrders, so an object literal written for the order
 * mutation fails the excess property check if it sets them.
 */
export type UpdateCartAndInstaRedeemMutationVariables = Types.Exact<{
  productId?: Types.InputMaybe<Types.Scalars['Int']['input']>;
  itemType?: Types.InputMaybe<Types.InvestmentType>;
  amount?: Types.InputMaybe<Types.Scalars['String']['input']>;
  units?: Types.InputMaybe<Types.Scalars['String']['input']>;
  folio?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


/**
 * Two negative outcomes need separate handling: a null payload, and a payload whose success is
 * false. No order id comes back to look anything up with.
 */
export type UpdateCartAndInstaRedeemMutation = { __typename?: 'Mutation', updateCartAndInstaRedeem?: { __typename?: 'Outcome', success: boolean } | null };

export type UpdateCartAndInstaRedeemWithOtpMutationVariables = Types.Exact<{
  productId?: Types.InputMaybe<Types.Scalars['Int']['input']>;
  itemType?: Types.InputMaybe<Types.InvestmentType>;
  otpToken: Types.Scalars['String']['input'];
  amount?: Types.InputMaybe<Types.Scalars['String']['input']>;
  units?: Types.InputMaybe<Types.Scalars['String']['input']>;
  folio?: Types.InputMaybe<Types.Scalars['String']['input']>;
}>;


export type UpdateCartAndInstaRedeemWithOtpMutation = { __typename?: 'Mutation', updateCartAndInstaRedeemWithOtp?: { __typename?: 'Outcome', success: boolean } | null };
