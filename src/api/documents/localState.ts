import { gql } from '@apollo/client';

// Documents of the client-only records. Each asks for every field that its record has: a read of a missing field
// yields nothing, so whoever writes a record writes it whole.

export const FileFields = gql`
  fragment FileFields on ImageFile {
    uri
    fileName
    fileType
    path
  }
`;

export const GetFundsToCompare = gql`
  query GetFundsToCompare {
    comparedFunds @client {
      funds {
        fundId
        isinCode
        fundName
        imageUrl
      }
    }
  }
`;

export const GetWatchListCompareFunds = gql`
  query GetWatchListCompareFunds {
    watchlistCompareFunds @client {
      funds {
        fundId
        isinCode
      }
    }
  }
`;

export const GetRecentFunds = gql`
  query GetRecentFunds {
    recentFunds @client {
      funds {
        productId
        fundName
        isinCode
        planType
      }
    }
  }
`;

export const GetBank = gql`
  query Getbank {
    bankInfo @client {
      bank
      branch
      ifsc
      city
    }
  }
`;

export const BankRectificationData = gql`
  query BankRectificationData {
    bankRectificationData @client {
      accountNumber
      ifscCode
      bankName
      branchName
      cityOfBank
    }
  }
`;

export const GetPanCard = gql`
  query GetPanCard {
    panCard @client {
      ...FileFields
    }
  }
  ${FileFields}
`;

export const GetAddressProof = gql`
  query GetAddressProof {
    addressProofs @client {
      type
      idNumber
      address
      proofDocumentExipryDate
      frontSide {
        ...FileFields
      }
      backSide {
        ...FileFields
      }
      selfi {
        ...FileFields
      }
    }
  }
  ${FileFields}
`;

export const GetDeepLinkUrl = gql`
  query GetDeepLinkUrl {
    deepLinkUrl @client
  }
`;

export const GetDisplayPic = gql`
  query GetDisplayPic {
    displayPic @client
  }
`;

export const GetEmail = gql`
  query GetEmail {
    email @client
  }
`;

export const GetUserExternalId = gql`
  query GetUserExternalId {
    userExternalId @client
  }
`;

export const GetPersonalDetails = gql`
  query GetPersonalDetails {
    personalDetails @client {
      incomeRange
      age
      gender
      son
      daughter
    }
  }
`;

export const GetFinancialDetails = gql`
  query GetFinancialDetails {
    financialDetails @client {
      homeLoanPrincipalRepaid
      schoolFees
      epf
    }
  }
`;

export const GetPaymentDetails80D = gql`
  query GetPaymentDetails80D {
    paymentDetails80D @client {
      age
      spouseAge
      motherAge
      fatherAge
      healthInsurancePremiumPaid
      preventiveHealthCheckupAmount
      healthInsurancePremiumPaidForSpouseAndChildren
      preventiveHealthCheckupAmountForSpouseAndChildren
      healthInsurancePremiumPaidForParents
      preventiveHealthCheckupAmountForParents
      selectedFamilyMember
    }
  }
`;
