import { gql } from '@apollo/client';

/** In rupees; 0 when no mandate is needed. */
export const GetMinMandateAmt = gql`
  query GetMinMandateAmt {
    minMandateAmt
  }
`;
