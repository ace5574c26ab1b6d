import { gql } from '@/api/gql';

// Queries of the records that only live in the cache. Write them with `src/api/localState.ts`.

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
        imageUrl
        fundName
      }
    }
  }
`;

/**
 * This is a different root field from `comparedFunds`, so the two lists are read independently
 * even though their entries look alike.
 */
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

export const GetPanCard = gql`
  query GetPanCard {
    panCard @client {
      ...FileFields
    }
  }
  ${FileFields}
`;

/**
 * One interpolation of `FileFields` at the end serves all three spreads, since a document needs
 * each fragment definition once.
 */
export const GetAddressProof = gql`
  query GetAddressProof {
    addressProofs @client {
      type
      frontSide {
        ...FileFields
      }
      backSide {
        ...FileFields
      }
      selfi {
        ...FileFields
      }
      address
      idNumber
      proofDocumentExipryDate
    }
  }
  ${FileFields}
`;

/**
 * A scalar has no sub-selection, so the directive sits on the bare field and the result is the
 * value itself.
 */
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
