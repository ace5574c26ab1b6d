/*
 * Defines four mutations that redeem an investment held in a folio. They form two pairs: one
 * returns an order with its id and status, the other only a success flag, and each pair has a
 * variant that also sends an OTP token. Variables are passed on unchanged to arguments of the same
 * name, so a new input has to be added both to the operation header and to the field call.
 */
import { gql } from '@/api/gql';

// Redemptions carry either an amount or units.

export const UpdateCartAndRedeem = gql`
  mutation updateCartAndRedeem(
    $productId: Int
    $itemType: InvestmentType
    $amount: String
    $units: String
    $folio: String
    $redeemAll: Boolean
    $fetchOngoingOrders: Boolean
  ) {
    updateCartAndRedeem(
      productId: $productId
      itemType: $itemType
      amount: $amount
      units: $units
      folio: $folio
      redeemAll: $redeemAll
      fetchOngoingOrders: $fetchOngoingOrders
    ) {
      id
      orderStatus
    }
  }
`;

/**
 * The exclamation mark makes the token mandatory: GraphQL refuses the request before running the
 * mutation if it is missing or null.
 */
export const UpdateCartAndRedeemWithOtp = gql`
  mutation updateCartAndRedeemWithOtp(
    $productId: Int
    $itemType: InvestmentType
    $otpToken: String!
    $amount: String
    $units: String
    $folio: String
    $redeemAll: Boolean
    $fetchOngoingOrders: Boolean
  ) {
    updateCartAndRedeemWithOtp(
      productId: $productId
      itemType: $itemType
      otpToken: $otpToken
      amount: $amount
      units: $units
      folio: $folio
      redeemAll: $redeemAll
      fetchOngoingOrders: $fetchOngoingOrders
    ) {
      id
      orderStatus
    }
  }
`;

/**
 * Sends no redeemAll, so the size of the redemption can only be expressed through amount or units.
 */
export const UpdateCartAndInstaRedeem = gql`
  mutation updateCartAndInstaRedeem(
    $productId: Int
    $itemType: InvestmentType
    $amount: String
    $units: String
    $folio: String
  ) {
    updateCartAndInstaRedeem(
      productId: $productId
      itemType: $itemType
      amount: $amount
      units: $units
      folio: $folio
    ) {
      success
    }
  }
`;

/**
 * otpToken comes last in the call but third in the header; GraphQL matches arguments by name, so
 * the order has no effect.
 */
export const UpdateCartAndInstaRedeemWithOtp = gql`
  mutation updateCartAndInstaRedeemWithOtp(
    $productId: Int
    $itemType: InvestmentType
    $otpToken: String!
    $amount: String
    $units: String
    $folio: String
  ) {
    updateCartAndInstaRedeemWithOtp(
      productId: $productId
      itemType: $itemType
      amount: $amount
      units: $units
      folio: $folio
      otpToken: $otpToken
    ) {
      success
    }
  }
`;
