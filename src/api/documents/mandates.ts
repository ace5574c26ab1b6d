import { gql } from '@/api/gql';
import { SipOrdersFields } from './sipOrders';
import { UserDetailsFields } from './userDetails';

/** For mandates that are not approved. Their rows show no bank logo. */
export const MANDATE_FIELDS = `
  externalId
  mandateType
  mandateProvider
  razorpayUseCase
  mandateAmount
  bankAccountNumber
  bankName
  ifscCode
  mandateCancellation {
    status
    createdAt
  }
`;

export const MandatesFields = gql`
  fragment MandatesFields on Mandates {
    APPROVED {
      externalId
      mandateType
      mandateProvider
      razorpayUseCase
      mandateAmount
      bankAccountNumber
      bankName
      ifscCode
      bankLogoUrl
      mandateCancellation {
        status
        createdAt
      }
    }
    INITIATED {
      ${MANDATE_FIELDS}
    }
    DEACTIVATED {
      ${MANDATE_FIELDS}
    }
    REJECTED {
      ${MANDATE_FIELDS}
    }
  }
`;

export const GetMandates = gql`
  query GetMandates {
    mandates {
      ...MandatesFields
    }
  }
  ${MandatesFields}
`;

export const GetSipOrders = gql`
  query GetSipOrders {
    sipOrders {
      ...SipOrdersFields
    }
  }
  ${SipOrdersFields}
`;

export const MandateV2InstructionsFields = gql`
  fragment MandateV2InstructionsFields on MandateV2InstructionsResponse {
    autoPayInfos {
      type
      image {
        width
        height
        light {
          url
        }
        dark {
          url
        }
      }
      title {
        text
      }
      description {
        text
      }
      marginBottom
    }
    selectBankAccountDescription
  }
`;

/** The texts and pictures that explain auto-pay. */
export const GetMandateV2Instructions = gql`
  query GetMandateV2Instructions {
    mandateV2Instructions {
      ...MandateV2InstructionsFields
    }
  }
  ${MandateV2InstructionsFields}
`;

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
        externalId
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
