import { gql } from '@/api/gql';
import { UserDetailsFields } from './userDetails';

export const LoginAndGetVerifiedContacts = gql`
  mutation loginAndGetVerifiedContacts($email: String!, $password: String!) {
    loginAndGetVerifiedContacts(email: $email, password: $password) {
      sessionId
      userId
      phoneNo
    }
  }
`;

export const RegisterUser = gql`
  mutation register($email: String!, $password: String!) {
    register(email: $email, password: $password) {
      sessionId
      userId
      externalId
    }
  }
`;

export const LoginUsingGoogle = gql`
  mutation loginUsingGoogle($idToken: String!, $clientId: String!) {
    loginUsingGoogle(idToken: $idToken, clientId: $clientId) {
      sessionId
      userId
      phoneNo
      externalId
      newAccountCreated
    }
  }
`;

export const LoginUsingApple = gql`
  mutation loginUsingApple($nonce: String!, $user: String!, $jwtToken: String!, $email: String!, $authorisationCode: String!) {
    loginUsingApple(nonce: $nonce, user: $user, jwtToken: $jwtToken, email: $email, authorisationCode: $authorisationCode) {
      sessionId
      userId
      phoneNo
      externalId
      newAccountCreated
    }
  }
`;

export const VerifyUser = gql`
  query verifyUser($username: String) {
    verifyUser(username: $username) {
      success
      externalId
    }
  }
`;

export const MapUser = gql`
  mutation mapUser($email: String!, $emailExternalId: String!, $phoneNo: String!, $phoneNoExternalId: String!) {
    mapUser(email: $email, emailExternalId: $emailExternalId, phoneNo: $phoneNo, phoneNoExternalId: $phoneNoExternalId) {
      success
    }
  }
`;

export const GetMappedUser = gql`
  query getMappedUser {
    getMappedUser {
      phoneNo
    }
  }
`;

export const SendOtp = gql`
  mutation addContactAndSendOtp($userId: String, $contactDetail: String, $countryCode: String, $phoneNumber: String) {
    addContactAndSendOtp(userId: $userId, contactDetail: $contactDetail, countryCode: $countryCode, phoneNumber: $phoneNumber) {
      success
    }
  }
`;

export const VerifyOtpV2 = gql`
  mutation verifyOtpV2($token: String, $countryCode: String, $phoneNumber: String, $userId: String) {
    verifyOtpV2(token: $token, countryCode: $countryCode, phoneNumber: $phoneNumber, userId: $userId) {
      verificationStatus
    }
  }
`;

export const SendOtpWhatsApp = gql`
  mutation sendOtpWhatsApp($countryCode: String, $phoneNumber: String) {
    sendOtpWhatsApp(countryCode: $countryCode, phoneNumber: $phoneNumber) {
      validTill
      requestId
      success
    }
  }
`;

export const SendOtpIvr = gql`
  mutation sendOtpIvr($countryCode: String, $phoneNumber: String) {
    sendOtpIvr(countryCode: $countryCode, phoneNumber: $phoneNumber) {
      validTill
      requestId
      success
    }
  }
`;

export const ForgotPassword = gql`
  mutation forgetPassword($email: String) {
    forgetPassword(email: $email) {
      success
    }
  }
`;

export const ResetPassword = gql`
  mutation resetPassword($userId: String, $username: String, $password: String, $token: String) {
    resetPassword(userId: $userId, username: $username, password: $password, token: $token) {
      success
    }
  }
`;

export const ChangePasswordQuery = gql`
  mutation changePassword($username: String, $oldPassword: String, $newPassword: String) {
    changePassword(username: $username, oldPassword: $oldPassword, newPassword: $newPassword) {
      success
    }
  }
`;

export const UpdateFcmToken = gql`
  mutation updateFcmToken($fcmToken: String) {
    updateFcmToken(fcmToken: $fcmToken) {
      success
    }
  }
`;

export const DeleteFcmToken = gql`
  mutation deleteFcmToken {
    deleteFcmToken {
      success
    }
  }
`;

export const GetUserDetails = gql`
  query GetUserDetails {
    userDetails {
      ...UserDetailsFields
    }
  }
  ${UserDetailsFields}
`;

export const GetUserDetailsAndPendingActions = gql`
  query GetUserDetailsAndPendingActions {
    userDetails {
      ...UserDetailsFields
    }
    pendingActions
  }
  ${UserDetailsFields}
`;

export const GetPendingActions = gql`
  query getPendingActions {
    pendingActions
  }
`;

export const UpdateUserDetail = gql`
  mutation updateUserDetail($userDetail: UserDetailsInput, $overwrite: Boolean, $validationGroup: String) {
    updateUserDetail(userDetail: $userDetail, overwrite: $overwrite, validationGroup: $validationGroup) {
      ...UserDetailsFields
    }
  }
  ${UserDetailsFields}
`;

export const GetPendingActionsAndAddressDetails = gql`
  query GetPendingActionsAndAddressDetails {
    pendingActions
    userDetails {
      entity {
        userPersonalDetails {
          pincode
          state
          city
          district
          country
          gender
          maritalStatus
        }
      }
    }
  }
`;

export const GetUserDetailsSummary = gql`
  query GetUserDetailsSummary {
    userDetails {
      entity {
        userPersonalDetails {
          fullName
          nomineeOpted
          nomineeName
          nomineeRelation
          nomineeDateOfBirth
        }
        userBankDetails {
          accountNo
          ifscCode
          cityOfBank
          nameOfBank
          accountType
          branchName
          bankLogoUrl
        }
      }
    }
  }
`;
