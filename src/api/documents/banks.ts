import { gql } from '@/api/gql';
import { UserDetailsFields } from './userDetails';

export const GetAllBankAccounts = gql`
  query getAllBankAccounts {
    getAllBankAccounts {
      id
      accountNo
      ifscCode
      cityOfBank
      nameOfBank
      bankCode
      bank
      accountType
      branchName
      bankLogoUrl
      primary
      verified
    }
  }
`;

export const GetAllBankAccountsAndPendingActions = gql`
  query GetAllBankAccountsAndPendingActions {
    getAllBankAccounts {
      id
      accountNo
      ifscCode
      cityOfBank
      nameOfBank
      bankCode
      bank
      accountType
      branchName
      bankLogoUrl
      primary
      verified
    }
    pendingActions
    userDetails {
      entity {
        hasUserInvested
      }
    }
  }
`;

export const GetUserAndBankDetails = gql`
  query GetUserAndBankDetails {
    userDetails {
      ...UserDetailsFields
    }
    getAllBankAccounts {
      id
      accountNo
      ifscCode
    }
  }
  ${UserDetailsFields}
`;

export const AddBank = gql`
  mutation addBank($bankDetails: UserBankDetailsInput) {
    addBank(bankDetails: $bankDetails) {
      success
    }
  }
`;

export const DeleteBank = gql`
  mutation deleteBank($bankDetails: UserBankDetailsInput) {
    deleteBank(bankDetails: $bankDetails) {
      success
    }
  }
`;

export const MakePrimaryBank = gql`
  mutation makePrimaryBank($bankDetails: UserBankDetailsInput) {
    makePrimaryBank(bankDetails: $bankDetails) {
      success
    }
  }
`;

export const RectifyBankDetails = gql`
  mutation rectifyBankDetails($newData: BankDetailRectificationInput) {
    rectifyBankDetails(newData: $newData) {
      success
      message
      field
    }
  }
`;

export const PlaceBankDetailsRectificationRequest = gql`
  mutation placeBankDetailsRectificationRequest($newData: BankDetailRectificationInput) {
    placeBankDetailsRectificationRequest(newData: $newData) {
      success
      message
      field
    }
  }
`;
