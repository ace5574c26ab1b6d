import { gql } from '@/api/gql';

export const AddOrUpdateConsents = gql`
  mutation addOrUpdateConsents($consentRequests: [ConsentRequests]) {
    addOrUpdateConsents(consentRequests: $consentRequests) {
      success
    }
  }
`;

/** The current versions, with their full texts. */
export const GetConsents = gql`
  query GetConsents {
    consents {
      created_at
      consentType
      consentVersion
      consentText
    }
  }
`;

export const GetConsentVersions = gql`
  query GetConsentVersions {
    consents {
      consentType
      consentVersion
    }
  }
`;

/** The versions that the user agreed to. */
export const GetUserConsent = gql`
  query GetUserConsent {
    userConsent {
      consentType
      version
    }
  }
`;

export const GetConsentVersionsAndAcceptedConsents = gql`
  query getConsentVersionsAndAcceptedConsents {
    consents {
      consentType
      consentVersion
    }
    userConsent {
      consentType
      version
    }
  }
`;

export const CheckIfOldUserFromAB = gql`
  query CheckIfOldUserFromAB {
    isOldUser
  }
`;
