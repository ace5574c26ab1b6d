import { gql } from '@/api/gql';

export const EmailElssReports = gql`
  query EmailElssReports($financialYear: String) {
    emailElssReports(financialYear: $financialYear) {
      success
    }
  }
`;
