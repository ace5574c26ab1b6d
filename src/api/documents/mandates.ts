import { gql } from '@apollo/client';
import { SipOrdersFields } from './sipOrders';
import { UserDetailsFields } from './userDetails';

export const CreateMandate = gql`
  mutation createMandate($maxAmount: String, $frequencyType: String, $mandateMethod: String, $useCase: UseCase) {
    createMandate(maxAmount: $maxAmount, frequencyType: $frequencyType, mandateMethod: $mandateMethod, useCase: $useCase) {
      callbackUrl
      checkoutParams {
        name
        amount
        orderId
        key
        prefill {
          contact
          email
        }
        recurringToken {
          expireBy
          maxAmount
        }
        customerId
        recurring
      }
    }
  }
`;

export const CreateMandateV2 = gql`
  mutation createMandateV2($createMandateRequest: CreateMandateRequest) {
    createMandateV2(createMandateRequest: $createMandateRequest) {
      callbackUrl
      checkoutParams {
        name
        amount
        orderId
        key
        prefill {
          contact
          email
        }
        recurringToken {
          expireBy
          maxAmount
        }
        customerId
        recurring
      }
    }
  }
`;

export const ProcessMandate = gql`
  mutation processMandate($paymentId: String, $useCase: UseCase) {
    processMandate(paymentId: $paymentId, useCase: $useCase) {
      success
      mandateAmount
      externalId
    }
  }
`;

export const CancelMandate = gql`
  mutation cancelMandate($externalId: String) {
    cancelMandate(externalId: $externalId) {
      success
    }
  }
`;

export const CheckMandateAvailability = gql`
  query CheckMandateAvailability($useCase: UseCase, $amount: Float, $bankDetailsId: Int) {
    checkMandateAvailability(useCase: $useCase, amount: $amount, bankDetailsId: $bankDetailsId) {
      externalId
      mandateAmount
    }
  }
`;

export const GetSipOrdersAndMinMandateAmt = gql`
  query GetSipOrdersAndMinMandateAmt($useCase: UseCase) {
    sipOrders {
      ...SipOrdersFields
    }
    minMandateAmt(useCase: $useCase)
  }
  ${SipOrdersFields}
`;

export const GetSipOrdersAndMinMandateAmtWithBankAccount = gql`
  query GetSipOrdersAndMinMandateAmtWithBankAccount($useCase: UseCase) {
    sipOrders {
      ...SipOrdersFields
    }
    minMandateAmt(useCase: $useCase)
    primaryBankAccountOfUserForPayment {
      id
      primary
      nameOfBank
      bankCode
      bank
    }
  }
  ${SipOrdersFields}
`;

export const GetFundInvestmentPageData = gql`
  query GetFundInvestmentPageData {
    userDetails {
      ...UserDetailsFields
    }
    pendingActions
    mandates {
      APPROVED {
        mandateAmount
      }
    }
    virtualPortfolioInfo {
      amount
      virtualFolioEnabled
    }
  }
  ${UserDetailsFields}
`;
