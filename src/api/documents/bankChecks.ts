import { gql } from '@/api/gql';

// The one-rupee check of a bank account.

export const PennyDrop = gql`
  mutation pennyDrop($userExternalId: String) {
    pennyDrop(userExternalId: $userExternalId) {
      success
    }
  }
`;

export const InitiatePennyDrop = gql`
  mutation initiatePennyDrop($source: String) {
    initiatePennyDrop(source: $source) {
      success
    }
  }
`;

export const InitiatePennyDropV2 = gql`
  mutation initiatePennyDropV2($bankDetails: UserBankDetailsInput) {
    initiatePennyDropV2(bankDetails: $bankDetails) {
      success
    }
  }
`;

export const CheckPennyDropStatus = gql`
  query checkPennyDropStatus {
    checkPennyDropStatus {
      bankAccountStatus
    }
  }
`;

export const CheckPennyDropStatusV2 = gql`
  query checkPennyDropStatusV2($accountNo: String, $ifscCode: String) {
    checkPennyDropStatusV2(accountNo: $accountNo, ifscCode: $ifscCode) {
      bankAccountStatus
    }
  }
`;
