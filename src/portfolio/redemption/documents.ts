import { gql } from '@/api/gql';

export const GetRedemptionDetails = gql`
  query getRedemptionDetails($folioNumber: String, $productId: String, $fetchOngoingOrders: Boolean) {
    getRedemptionDetails(
      folioNumber: $folioNumber
      productId: $productId
      fetchOngoingOrders: $fetchOngoingOrders
    ) {
      productDetails {
        issuingAuthority
        minRedeemableAmount
        minRedeemableUnit
      }
      timelines {
        expectedCompletionDate
        applicableNavDate
        isMarketHoliday
      }
      transactionalDetails {
        currentAmount
        currentUnits
        currentNav
        redeemableAmount
        redeemableUnits
        returnPercentage
        xirr
        currentNavDate
        lockedUnits
        lockedAmount
        ongoingOrderUnits
        ongoingOrderAmount
      }
      exitLoadDetails {
        exitLoadUnit
        exitLoadBreakPointUnit
        lowBreakPoint
        highBreakPoint
        value
        units
        amount
      }
      doPennyDrop
      redemption2FAEnabled
    }
  }
`;

// The code that confirms a redemption. These two queries must not be cached.

export const SendRedemptionOtp = gql`
  query sendRedemptionOtp($otpRequestInput: RedemptionOtpInput) {
    sendRedemptionOtp(otpRequestInput: $otpRequestInput) {
      success
      message
      phone
      email
      description
    }
  }
`;

export const VerifyRedemptionOtp = gql`
  query verifyRedemptionOtp($otpRequestInput: RedemptionOtpInput) {
    verifyRedemptionOtp(otpRequestInput: $otpRequestInput) {
      success
      message
      otpError
      redemptionToken
    }
  }
`;
