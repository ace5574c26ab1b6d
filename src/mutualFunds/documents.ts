import { gql } from '@/api/gql';
import { HomeScreenFields } from '@/home/documents';

export const GetMutualFundsHomeScreenV2 = gql`
  query GetMutualFundsHomeScreenV2 {
    mutualFundsHomeScreenV2 {
      ...HomeScreenFields
    }
  }
  ${HomeScreenFields}
`;

/** The older feed. Kept, although no screen uses it today. */
export const MFHomeScreenFields = gql`
  fragment MFHomeScreenFields on MutualFundsHomeScreen {
    sections {
      title
      rows {
        index
        title
        subTitle
        cards {
          id
          version
          name
          type
        }
      }
    }
  }
`;

export const GetMutualFundsHomeScreen = gql`
  query GetMutualFundsHomeScreen {
    mutualFundsHomeScreen {
      ...MFHomeScreenFields
    }
  }
  ${MFHomeScreenFields}
`;
