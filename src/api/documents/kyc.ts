/*
 * Holds the GraphQL documents for reading a user's KYC state, following its progress, uploading
 * KYC documents and fetching user details by PAN. Shared selections are fragments spliced into the
 * template text when the module loads, so a fragment constant has to be initialised before the
 * document that uses it. The result types in `kyc.generated.ts` are derived from these selections,
 * so a changed selection needs a new codegen run.
 */
import { gql } from '@/api/gql';
import { UserDetailsFields } from './userDetails';

export const KYCFields = gql`
  fragment KYCFields on KYC {
    pan
    cKycStatus
    latestDocSubmissionTime
  }
`;

/**
 * A spread needs the fragment's definition in the same document; without the interpolated
 * `KYCFields` the query would name an unknown fragment.
 */
export const GetPendingActionsAndKycStatus = gql`
  query GetPendingActionsAndKycStatus {
    pendingActions
    kyc {
      ...KYCFields
    }
  }
  ${KYCFields}
`;

export const GetPendingActionsAndKycStatusv2 = gql`
  query GetPendingActionsAndKycStatusv2 {
    pendingActions
    kycStatusv2 {
      kycStatus
    }
    ndmlKycDetailsForUser {
      kycStatus
    }
  }
`;

/** The KYC record that the registration agency has for a PAN. */
export const GetKYCForPan = gql`
  query GetKYCForPan($pan: String!) {
    kycFromNDML(pan: $pan) {
      pan
      kycStatus
      panHolderName
    }
  }
`;

export const GetKycTrackingDetails = gql`
  query GetKycTrackingDetails {
    trackKycStatus {
      overallStatus
      title
      subTitle
      reupload
      mileStones {
        step
        status
        title
        subTitle
        description
      }
    }
  }
`;

export const UploadKycDocs = gql`
  mutation uploadKycDocs($kycDocs: KycDocsInput) {
    uploadKycDocs(kycDocs: $kycDocs) {
      success
    }
  }
`;

/** How often the user may still fetch details from the registration agency by PAN, and the details so far. */
export const GetUserDetailsAndPanFetchLimit = gql`
  query GetUserDetailsAndPanFetchLimit {
    panFetchLimitForUser {
      triesLeft
      maxTries
    }
    userDetails {
      ...UserDetailsFields
    }
  }
  ${UserDetailsFields}
`;

/**
 * The answer carries `userDetails` in the same selection as the query above, so a caller can show
 * the updated details without a second request. The tries left are not part of the answer.
 */
export const FetchAndUpdateDetailsFromNDML = gql`
  mutation FetchAndUpdateDetailsFromNDML($updateInput: NDMLUserDetailUpdateInput) {
    fetchAndUpdateUserDetailsThroughNDML(updateInput: $updateInput) {
      status
      error
      simplifiedStatus
      userDetails {
        ...UserDetailsFields
      }
    }
  }
  ${UserDetailsFields}
`;
