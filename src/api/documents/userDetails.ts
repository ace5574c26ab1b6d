import { gql } from '@/api/gql';

// `errors` has the server's objections to a save, under the same names. Read both by one list: without the objection to a
// field, the user would read that it is saved.

export const PERSONAL_FIELDS = `
  fullName
  phone
  address
  dateOfBirth
  occupationCode
  pan
  adhar
  voterCardNumber
  drivingLicenseNumber
  passportNumber
  email
  kycStatus
  kycMode
  kycIpv
  nationality
  pincode
  state
  city
  district
  country
  fathersName
  gender
  maritalStatus
  nomineeAdded
  nomineeName
  nomineeRelation
  nomineeDateOfBirth
  nomineePercentageShare
  nomineeIdType
  nomineeIdValue
  nomineeEmail
  nomineePhone
  nomineeAddress
  nomineeCity
  nomineePinCode
  nominee2Name
  nominee2Relation
  nominee2DateOfBirth
  nominee2PercentageShare
  nominee2IdType
  nominee2IdValue
  nominee2Email
  nominee2Phone
  nominee2Address
  nominee2City
  nominee2PinCode
  nominee3Name
  nominee3Relation
  nominee3DateOfBirth
  nominee3PercentageShare
  nominee3IdType
  nominee3IdValue
  nominee3Email
  nominee3Phone
  nominee3Address
  nominee3City
  nominee3PinCode
  fathersOrSpouseFirstName
  fathersOrSpouseMiddleName
  fathersOrSpouseLastName
  mothersFirstName
  mothersMiddleName
  mothersLastName
  prefix
  firstName
  middleName
  lastName
  ckycStatus
  nomineeOpted
  nomineeIncludedInSOA
  userSignatureStatus
`;

export const BANK_FIELDS = `
  accountNo
  ifscCode
  cityOfBank
  nameOfBank
  bankCode
  bank
  accountType
  branchName
`;

export const FATCA_FIELDS = `
  placeOfBirth
  countryOfBirth
  annualIncomeCategory
  isTaxPayerOutsideIndia
  pepStatus
  sourceOfWealth
  taxResidenceCountry
  taxPayerId
`;

/** All fields of the user's record. Select all of them, so that the response updates every screen that shows it. */
export const UserDetailsFields = gql`
  fragment UserDetailsFields on UserDetails {
    entity {
      userPersonalDetails {
        ${PERSONAL_FIELDS}
      }
      userBankDetails {
        ${BANK_FIELDS}
      }
      userFatcaDetails {
        ${FATCA_FIELDS}
      }
      hasUserInvested
      id
    }
    errors {
      UserPersonalDetailsDTO {
        ${PERSONAL_FIELDS}
      }
      UserBankDetailsDTO {
        ${BANK_FIELDS}
      }
      UserFatcaDetailsDTO {
        ${FATCA_FIELDS}
      }
    }
    ndmlKycEnabledForUser
  }
`;
