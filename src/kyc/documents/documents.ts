import { gql } from '@/api/gql';

/** In rupees; 0 when no mandate is needed. */
export const GetMinMandateAmt = gql`
  query GetMinMandateAmt {
    minMandateAmt
  }
`;
