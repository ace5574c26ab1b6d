import { gql } from '@/api/gql';
import { KYCFields } from './kyc';
import { InvestmentProductsFields } from './products';
import { UserDetailsFields } from './userDetails';

// Operations and fragments of the server's API. Kept, although no screen uses them: only `operations.generated` lists
// them.

export const GetCurrentUser = gql`
  query GetCurrentUser {
    user {
      email
    }
  }
`;

export const LoginUser = gql`
  mutation login($email: String!, $password: String!) {
    login(email: $email, password: $password) {
      sessionId
      userId
    }
  }
`;

export const GetUserSegment = gql`
  query GetUserSegment($fcmToken: String!) {
    userSegment(fcmToken: $fcmToken) {
      segment
    }
  }
`;

export const SaveUserDetails = gql`
  mutation saveUserDetail($fullName: String, $pan: String, $dateOfBirth: String, $phone: String, $pincode: String, $city: String, $gender: Gender, $maritalStatus: MaritalStatus) {
    saveUserDetails(fullName: $fullName, pan: $pan, dateOfBirth: $dateOfBirth, phone: $phone, pincode: $pincode, city: $city, gender: $gender, maritalStatus: $maritalStatus) {
      ...UserDetailsFields
    }
  }
  ${UserDetailsFields}
`;

export const GetAllContacts = gql`
  query getAllContact($userId: String) {
    getAllContacts(userId: $userId) {
      userId
      contactType
      contactDetail
      verificationMedium
      verificationStatus
    }
  }
`;

export const createTicket = gql`
  mutation createTicket($vote: String, $feedback: String, $itemsForImprov: [String]) {
    createTicket(vote: $vote, feedback: $feedback, itemsForImprov: $itemsForImprov) {
      success
    }
  }
`;

export const SaveBankDetails = gql`
  mutation saveBankDetails($bank: String, $ifscCode: String, $accountNo: String) {
    saveBankDetails(bank: $bank, ifscCode: $ifscCode, accountNo: $accountNo) {
      ...UserDetailsFields
    }
  }
  ${UserDetailsFields}
`;

export const GetAllBankAccountsForUser = gql`
  query GetAllBankAccountsForUser {
    getAllBankAccountsForUser {
      banks {
        id
        accountNo
        nameOfBank
        bankLogoUrl
        primary
      }
    }
  }
`;

export const GetKYC = gql`
  query GetKYC {
    kyc {
      ...KYCFields
    }
  }
  ${KYCFields}
`;

export const GetKycAndMinMandateAmt = gql`
  query GetKycAndMinMandateAmt {
    kyc {
      ...KYCFields
    }
    minMandateAmt
  }
  ${KYCFields}
`;

export const GetTaxRecord = gql`
  query GetTaxRecord {
    getTaxRecord {
      salaryIncome
      taxableSalary
      fixedDepositIncome
      savingsInterestIncome
      interestFromTaxRefund
      homeLoan
      mutualFundInvestments
      shareInvestments
      deduction80C
      deduction80DInsurance
      deduction80DHealthCheck
    }
  }
`;

export const PackHistoricalPerformanceFields = gql`
  fragment PackHistoricalPerformanceFields on PackHistoricalPerformance {
    nav
    date
  }
`;

export const GetPackHistoricalPerformance = gql`
  query getPackHistoricalPerformance($startDate: String!, $endDate: String!, $listOfFunds: [String]) {
    packHistoricalPerformance(startDate: $startDate, endDate: $endDate, listOfFunds: $listOfFunds) {
      ...PackHistoricalPerformanceFields
    }
  }
  ${PackHistoricalPerformanceFields}
`;

export const DashboardDataFields = gql`
  fragment DashboardDataFields on Query {
    investmentProducts {
      ...InvestmentProductsFields
    }
  }
  ${InvestmentProductsFields}
`;

export const DashboardLandingPageFields = gql`
  fragment DashboardLandingPageFields on DashboardLandingPageResponse {
    investmentTransactionsV2Response {
      currentAmount
      xirr
      includeImports
      investedAmount
      returnValue
      returnPercentage
      navLastUpdatedAt
      returnMap {
        RETURN_ONE_DAY
        RETURN_ONE_MONTH
      }
      percentReturnMap {
        RETURN_ONE_DAY
        RETURN_ONE_MONTH
      }
    }
    fundImageUrls
    totalFundsCount
    sipInfo {
      activeSipsCount
      sipsCount
      activeSipsAmount
      sipsAmount
    }
    orderInfo {
      status
      shouldShowNotification
    }
    randomQuote {
      author
      text
      quoteType
      type
    }
  }
`;

export const MFNavPerformanceFields = gql`
  fragment MFNavPerformanceFields on MFNavPerformance {
    id
    categoryCode
    nav
    date
  }
`;

export const FundFields = gql`
  fragment FundFields on FundDetail {
    renderInfo {
      cta
      componentOrder
      collapsibleOrder {
        isOpen
        type
      }
    }
    alternateProductId
    name
    image
    id
    isin
    nav
    aum
    disclaimer
    doublesIn
    purchaseMode
    minAmount
    minSipAmount
    minSubsequentAmount
    maxSipAmount
    maxLumpsumAmount
    sipMultipleAmount
    lumpsumMultipleAmount
    enabled
    subCategory
    category
    allowInvestment
    differenceInReturn
    categoryName
    alpha1Y
    alpha3Y
    allowedSipDates
    alpha5Y
    sipEnabled
    lumpSumEnabled
    latestNav {
      dayEndDate
      dayEndNav
      navChange
      navChangePercent
    }
    tags {
      name
      tooltip
    }
    info {
      key
      value
      icon
      tooltip
    }
    returns {
      return1M
      return3M
      return6M
      return1Y
      return3Y
      return5Y
      return10Y
      returnALL
    }
    returnsCategory {
      return1M
      return3M
      return6M
      return1Y
      return3Y
      return5Y
      return10Y
      returnALL
    }
    miniInsights {
      insight
      image
      title
    }
    similarFunds {
      productId
      name
      image
      cagr5Y
      expenseRatio
      risk
      rating
      category
      nav
      navChangePercent
      exitLoad
      return1M
      return3M
      return6M
      return1Y
      return3Y
      return5Y
      returnALL
      aum
      alpha1Y
      alpha3Y
      alpha5Y
    }
    quote {
      message
      author
      type
    }
    collapsibleInfo {
      faqs {
        title
        faqs {
          question
          answer
        }
      }
      compareSBFD {
        title
        inflation
        sb
        fd
      }
      holdingsSector {
        title
        holdings {
          name
          weighting
        }
        sectors {
          type
          weightage
        }
        holdingGroups {
          type
          weightage
        }
      }
      fundManagerAndAMC {
        title
        fundManager {
          name
          image
          startDate
          tenure
        }
        amc {
          image
          name
          description
          totalSchemes
          aum
          rank
          website
        }
      }
      chargesMF {
        purchase {
          stampDuty
          expenseRatio
        }
        redemption
        title
      }
      compareTopFunds {
        title
      }
      insights {
        title
        finalizedStdDev
        finalizedStdDevCatgory
        insights {
          title
          tooltip
          message
          fund
          catgory
          type
        }
      }
    }
    fundPerformaceData {
      all {
        x
        y
      }
      year {
        x
        y
      }
    }
    catgPerformaceData {
      all {
        x
        y
      }
      year {
        x
        y
      }
    }
    singleCTA
  }
`;

export const GetFundDetail = gql`
  query GetFundDetail($fundId: String!) {
    fundDetail(fundId: $fundId) {
      ...FundFields
    }
  }
  ${FundFields}
`;

export const GetFundDetailAndExistingInvesetmentInfo = gql`
  query GetFundDetailAndExistingInvesetmentInfo($fundId: String!) {
    fundDetail(fundId: $fundId) {
      ...FundFields
    }
    hasUserInvestedOnFund(fundId: $fundId)
    existingSip(fundId: $fundId)
  }
  ${FundFields}
`;
