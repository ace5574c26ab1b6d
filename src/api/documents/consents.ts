import { gql } from '@apollo/client';

export const AddOrUpdateConsents = gql`
  mutation addOrUpdateConsents($consentRequests: [ConsentRequests]) {
    addOrUpdateConsents(consentRequests: $consentRequests) {
      success
    }
  }
`;
