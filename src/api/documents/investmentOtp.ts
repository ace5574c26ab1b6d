import { gql } from '@/api/gql';

// The code that confirms an investment. These three never enter the cache.

export const CheckInvestmentToken = gql`
  query checkInvestmentToken($productIds: [Int]!) {
    checkInvestmentToken(productIds: $productIds) {
      otpStatus
      investmentToken
    }
  }
`;

export const SendInvestmentOtp = gql`
  query sendInvestmentOtp($input: InvestmentOtpInput) {
    sendInvestmentOtp(input: $input) {
      success
      phone
      email
      description
    }
  }
`;

export const VerifyInvestmentOtp = gql`
  query verifyInvestmentOtp($input: InvestmentOtpInput) {
    verifyInvestmentOtp(input: $input) {
      success
      phone
      email
      otpStatus
      investmentToken
      description
    }
  }
`;
