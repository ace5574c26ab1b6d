import { gql } from '@/api/gql';

// The one-time code that confirms an investment. Send all three with `no-cache`, since they contain codes and tokens.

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
