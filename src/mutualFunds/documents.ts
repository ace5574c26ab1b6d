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
