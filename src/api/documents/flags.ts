import { gql } from '@/api/gql';

export const GetAbFlagsForApp = gql`
  query GetAbFlagsForApp {
    abFlagsForApp {
      abValues
    }
  }
`;

export const GetAbFlagByName = gql`
  query GetAbFlagByName($flag: String!) {
    getAbFlagByName(flag: $flag) {
      abValue
    }
  }
`;
