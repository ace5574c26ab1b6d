import { gql } from '@/api/gql';

export const UploadCasDocs = gql`
  mutation uploadCasDocs($email: String, $pan: String, $casDocs: ExternalFundsInput) {
    uploadCasDocs(email: $email, pan: $pan, casDocs: $casDocs) {
      externalId
    }
  }
`;

export const ForwardCas = gql`
  mutation forwardCas($email: String, $pan: String) {
    forwardCas(email: $email, pan: $pan) {
      success
    }
  }
`;

export const GetElssInvestmentYears = gql`
  query GetElssInvestmentYears {
    elssInvestmentYears
  }
`;

export const GetExternalFundsHistory = gql`
  query GetExternalFundsHistory {
    externalFundsHistory {
      externalId
      importStatus
      version
      updatedAt
      createdAt
      email
      pan
      source
      autoTrackingEnabled
      userEmailCasAuthDetailsExternalId
    }
  }
`;

export const GetExternalFundsTrackingDetails = gql`
  query GetExternalFundsTrackingDetails($externalId: String) {
    externalFundsTrackingDetails(externalId: $externalId) {
      forwardEmail
      itemHistoryList {
        title
        message
        processingTime
        status
        email
        actionRequired
      }
    }
  }
`;

export const SaveUserEmailAuthDetails = gql`
  mutation SaveUserEmailAuthDetails($email: String, $pan: String, $authToken: String, $autoTrackingEnabled: Boolean) {
    saveUserEmailAuthDetails(email: $email, pan: $pan, authToken: $authToken, autoTrackingEnabled: $autoTrackingEnabled) {
      success
    }
  }
`;

export const GenerateCasStatementAsync = gql`
  mutation GenerateCasStatementAsync($userEmailCasAuthDetailsExternalId: String!, $source: String!) {
    generateCasStatementAsync(userEmailCasAuthDetailsExternalId: $userEmailCasAuthDetailsExternalId, source: $source) {
      success
    }
  }
`;
