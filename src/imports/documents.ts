import { gql } from '@apollo/client';

export const EmailElssReports = gql`
  query EmailElssReports($financialYear: String) {
    emailElssReports(financialYear: $financialYear) {
      success
    }
  }
`;
