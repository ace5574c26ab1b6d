/*
 * Holds the field selections for SIP orders as GraphQL fragments, one for each of three response
 * types. A query uses one by spreading its name and also interpolating the constant, so that the
 * definition travels with the query. The three types name similar data differently, so the
 * selections cannot be swapped for one another.
 */
import { gql } from '@/api/gql';

/**
 * Field names must match the schema exactly, including productImagedUrl and the snake case
 * created_at and updated_at inside sipDetails.
 */
export const SipOrdersFields = gql`
  fragment SipOrdersFields on SipOrder {
    id
    status
    totalAmount
    createdAt
    updatedAt
    frequency
    mandateId
    startDate
    endDate
    sipType
    orderItems {
      id
      productId
      amount
      itemType
      productName
      productImagedUrl
      referItem {
        id
        isPaused
        sipDetails {
          id
          orderFrequency
          orderGenerationDate
          firstInstallmentDate
          startDate
          endDate
          created_at
          updated_at
          amcInstallmentNumber
          nextSipInstallmentDate
        }
      }
    }
  }
`;

/**
 * Applies to the wrapper that holds the sips list, so it is spread on the response object and not
 * on a single SIP.
 */
export const SipOrdersFieldsV2 = gql`
  fragment SipOrdersFieldsV2 on SipOrderV2Response {
    sips {
      orderItemId
      sipExternalId
      productId
      productName
      productImageUrl
      folioNumber
      lastPaidDate
      pausedDate
      cancelledDate
      partOfPack
      paymentLink
      nextDueDate
      sipAmount
      sipStatus
      isUpcomingSip
      isPrimeSip
      switchStatus
      paymentLinkAvailable
      upcomingSipPaid
      upcomingSipPaidDate
    }
  }
`;

/**
 * Describes one SIP without a wrapper. Names differ from the list fragment above: status for
 * sipStatus, primeSip for isPrimeSip, lastPaid for lastPaidDate.
 */
export const SipOrderV2DetailsFields = gql`
  fragment SipOrderV2DetailsFields on SipOrderV2DetailsResponse {
    orderItemId
    productId
    productName
    productImageUrl
    folioNumber
    investedAmount
    currentAmount
    returnValue
    returnPercentage
    percentReturnMap {
      RETURN_ONE_DAY
      RETURN_ONE_MONTH
    }
    returnMap {
      RETURN_ONE_DAY
      RETURN_ONE_MONTH
    }
    currentNav
    currentUnits
    xirr
    avgBuyingNav
    sipStartDate
    amcInstalments
    validInstalments
    sipAmount
    lastPaid
    nextSipInstalmentDate
    includeImports
    category
    subCategory
    purchaseMode
    status
    primeSip
    simplifiedSipSwitchStatus
    sipDate
    pauseEffectiveDate
    regularSipSwitchEnabled
    partOfPack
    isUpcomingSip
    paymentLinkAvailable
    paymentLink
    upcomingSipPaid
    upcomingSipPaidDate
    pausedSince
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
`;
