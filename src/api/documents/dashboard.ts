import { gql } from '@/api/gql';
import { OrderHistoryFields } from './orderHistory';
import { SipOrdersFields } from './sipOrders';

export const InvestmentTransactionsFields = gql`
  fragment InvestmentTransactionsFields on InvestmentTransactions {
    currentValue
    investedAmount
    redeemedValue
    returnPercentage
    returnValue
    investmentTransactions {
      investedAmount
      currentAmount
      returnPercentage
      returnValue
      redeemableUnits
      redeemableAmount
      currentUnits
      firstInvestmentDate
      txnDate
      isImported
      product {
        id
        productType
        referProduct {
          fundName
          fundType
          purchaseMode
          imageUrl
          currentNav
          category
          exitLoad
          daysForFreeExit
          minRedeemableAmount
          minRedeemableUnit
          categoryFilter {
            categoryFilterKey
            categoryFilterValue
          }
          partialOnboarded
        }
      }
      portfolio {
        externalId
        folioNumber
      }
    }
  }
`;

export const FundsUnderProcessingFields = gql`
  fragment FundsUnderProcessingFields on FundsUnderProcessing {
    productId
    productName
    productImageUrl
    amount
    orderItemType
    orderItemStatus
    created_at
  }
`;

export const GetDashboardLandingPage = gql`
  query GetDashboardLandingPage {
    getDashboardLandingPage {
      investmentTransactionsV2Response {
        currentAmount
        xirr
        includeImports
        dividendAmount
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
      portfolioPerformanceResponse {
        oneMonth {
          x
          y
          formattedDate
        }
        threeMonth {
          x
          y
          formattedDate
        }
        sixMonth {
          x
          y
          formattedDate
        }
        oneYear {
          x
          y
          formattedDate
        }
        threeYear {
          x
          y
          formattedDate
        }
        fiveYear {
          x
          y
          formattedDate
        }
        max {
          x
          y
          formattedDate
        }
      }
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
      portfolioAnalysis {
        sectorDistribution {
          all {
            category
            weightage
          }
          vontra {
            category
            weightage
          }
        }
        categoryDistribution {
          all {
            category
            weightage
          }
          vontra {
            category
            weightage
          }
        }
        marketCapAllocation {
          all {
            category
            weightage
          }
          vontra {
            category
            weightage
          }
        }
      }
    }
  }
`;

export const GetDashboardData = gql`
  query GetDashboardData {
    investmentTransactions {
      ...InvestmentTransactionsFields
    }
    fundsUnderProcessing {
      ...FundsUnderProcessingFields
    }
    sipOrders {
      ...SipOrdersFields
    }
    orderHistory {
      ...OrderHistoryFields
    }
  }
  ${InvestmentTransactionsFields}
  ${FundsUnderProcessingFields}
  ${SipOrdersFields}
  ${OrderHistoryFields}
`;
