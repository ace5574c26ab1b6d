/*
 * Builds the queries and mutations behind holdings, fund transactions, dividends, order tracking
 * and SIP control. Selections are shared in two ways: gql fragments are spread by name and
 * appended after the operation, while plain strings of field names are pasted inside the braces.
 * Templates are evaluated as the module loads, so a shared piece has to be declared above the
 * operations that interpolate it.
 */
import { gql } from '@/api/gql';
import { LABEL_FIELDS } from './products';
import { SipOrdersFields } from './sipOrders';

/**
 * LABEL_FIELDS is pasted between braces, so it has to be a bare list of field names; a whole
 * fragment definition at that spot would not parse.
 */
export const InvestmentTransactionsV2ResponseListFields = gql`
  fragment InvestmentTransactionsV2ResponseListFields on InvestmentTransactionsV2ResponseList {
    currentAmount
    xirr
    dividendAmount
    includeImports
    returnMap {
      RETURN_ONE_DAY
      RETURN_ONE_MONTH
    }
    percentReturnMap {
      RETURN_ONE_DAY
      RETURN_ONE_MONTH
    }
    portfolio {
      externalId
      folioNumber
    }
    product {
      isinCode
      id
      name
      imageUrl
      planType
      category
      subCategory
      fundType
      exitLoad {
        days
        percentage
      }
      lockinPeriod
      expenseRatio
      minRedeemableAmount
      minRedeemableUnit
      ltcgTax {
        tax
        category
        taxableGain
        hasIndexationBenefit
      }
      stcgTax {
        tax
        category
        taxableGain
        hasIndexationBenefit
      }
      socialApprovalLabels {
        ${LABEL_FIELDS}
      }
      mergedFund
      mergerInfo {
        fundName
        switchOutAmc
        switchInAmc
        switchInAmcImg
        switchOutAmcImg
        switchOutNav
        switchInNav
        switchInDate
        switchOutDate
      }
      formerName
    }
    currentNav
    currentUnits
    investedAmount
    returnValue
    returnPercentage
    redeemedAmount
    redeemedUnits
    redeemableUnits
    redeemableAmount
    avgBuyingNAV
    lockedUnits
    lockedAmount
    currentNavDate
    txnDate
    purchaseMode
    daysForFreeExit
    partialOnboarded
    sipsCount
    sipsInfo {
      sipExternalId
      productId
      folioNumber
      switchInProgress
    }
    switchInProgressSips {
      sipExternalId
      productId
      folioNumber
      switchInProgress
    }
    sipSwitchInProgress
  }
`;

/**
 * The two priority fields belong to different objects, the step and its action, so neither is
 * redundant.
 */
export const OrderTrackingDetailsFields = gql`
  fragment OrderTrackingDetailsFields on OrderTrackingDetails {
    simplifiedOrderItemStatus
    simplifiedOrderItemState
    fundId
    orderId
    folioNumber
    actualAmountAllotted
    orderItemType
    orderAmount
    stampDuty
    exitLoad
    unitsAllocated
    navAllocated
    date
    navDate
    sipDate
    bankAccountNumber
    bankName
    isRedeemByUnits
    bankLogo
    processingDate
    history {
      state
      subHeader
      message
      priority
      action {
        label
        taskType
        url
        priority
      }
    }
    scheduledOrder
  }
`;

/**
 * The trailing interpolation supplies the definition for the spread above it. Without it the query
 * would name an unknown fragment and fail validation.
 */
export const GetInvestmentTransactionsV2 = gql`
  query GetInvestmentTransactionsV2 {
    investmentTransactionsV2 {
      investmentTransactions {
        ...InvestmentTransactionsV2ResponseListFields
      }
    }
  }
  ${InvestmentTransactionsV2ResponseListFields}
`;

/**
 * A plain string because a list of fields without braces is not a valid GraphQL document by
 * itself. Two queries paste it in, so an added or removed field changes both results, and each
 * name must exist on FundTransaction.
 */
export const TRANSACTION_FIELDS = `
  amount
  category
  famount
  fnav
  formattedTrxnDate
  formattedTrxnTag
  fundName
  funits
  imageUrl
  loadAmount
  nav
  processDate
  subCategory
  transactionDate
  transactionDescription
  transactionMode
  transactionNumber
  transactionType
  trxnTag
  units
`;

/**
 * The folio and product sent as arguments are also selected in the result, so a reader can tell
 * which holding a response belongs to.
 */
export const GetInvestmentDetails = gql`
  query getInvestmentDetails($folioNumber: String, $productId: String, $fetchOngoingOrders: Boolean) {
    getInvestmentDetails(folioNumber: $folioNumber, productId: $productId, fetchOngoingOrders: $fetchOngoingOrders) {
      fundTransactions {
        ${TRANSACTION_FIELDS}
      }
      investmentStatus {
        redeemable
        statusMessage
        documentAvaliable
        investMoreVisible
      }
      userBankStatus
      folioNumber
      productId
    }
  }
`;

/**
 * Lists its own transaction fields instead of TRANSACTION_FIELDS because the rows are of another
 * type, FolioTransaction.
 */
export const GetInvestmentDetailsV2 = gql`
  query getInvestmentDetailsV2($folioNumber: String, $productId: String, $fetchOngoingOrders: Boolean) {
    getInvestmentDetailsV2(folioNumber: $folioNumber, productId: $productId, fetchOngoingOrders: $fetchOngoingOrders) {
      transactions {
        type
        amount
        navDate
        units
        nav
        currentValue
        lockinPeriod
        status
        orderItemExternalId
        transactionDate
        maturityDate
      }
      mergedFund
      mergerInfo {
        fundName
        switchOutAmc
        switchInAmc
        switchInAmcImg
        switchOutAmcImg
        switchOutNav
        switchInNav
        switchInDate
        switchOutDate
      }
    }
  }
`;

/**
 * The shared fields sit directly under the root field, as it returns the rows themselves.
 */
export const GetFundTransactions = gql`
  query getFundTransactions($folioNumber: String, $productId: String) {
    getFundTransactions(folioNumber: $folioNumber, productId: $productId) {
      ${TRANSACTION_FIELDS}
    }
  }
`;

/**
 * The operation name differs from the constant's name, and the generated hooks take theirs from
 * the operation. Keep the two in mind when renaming either.
 */
export const GetDividendTranscation = gql`
  query GetFundDividendTranscation {
    fundDividendTransactions {
      productId
      fundName
      fundLogo
      planType
      dividendAmount
      transactions {
        dividendAmount
        amount
        transactionDate
        dividendPerUnit
        availableUnits
        maturityDate
      }
    }
  }
`;

/**
 * The fragment's type condition must agree with the return type of orderTrackingDetails, which is
 * why it can be spread directly at this level.
 */
export const GetOrderTrackingDetails = gql`
  query GetOrderTrackingDetails($externalId: String!) {
    orderTrackingDetails(externalId: $externalId) {
      ...OrderTrackingDetailsFields
    }
  }
  ${OrderTrackingDetailsFields}
`;

/**
 * Asks for message as well as success, so the caller can show the reason the server gives.
 */
export const CancelScheduledOrder = gql`
  mutation cancelScheduledOrder($invOrderId: String!) {
    cancelScheduledOrder(invOrderId: $invOrderId) {
      success
      message
    }
  }
`;

/**
 * Reuses the fragment imported from ./sipOrders, and interpolates it for the same reason as the
 * fragments declared here.
 */
export const GetSipOrderDetails = gql`
  query GetSipOrderDetails($externalId: String!, $productId: Int!) {
    sipOrderDetails(externalId: $externalId, productId: $productId) {
      ...SipOrdersFields
    }
  }
  ${SipOrdersFields}
`;

/**
 * Selects only an id, so the new paused state is not in the response and has to be read through
 * another query.
 */
export const PauseOrResumeSip = gql`
  mutation pauseOrResumeSip($externalId: String, $productId: String, $action: String) {
    pauseOrResumeSip(externalId: $externalId, productId: $productId, action: $action) {
      id
    }
  }
`;
