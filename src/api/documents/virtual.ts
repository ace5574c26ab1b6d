import { gql } from '@/api/gql';
import { InvestmentProductsFields } from './products';

export const GetVirtualFolioLandingPage = gql`
  query GetVirtualFolioLandingPage {
    virtualPortfolioLandingPage {
      availableMoney
      userInvested
      currentValue
      investedValue
      returnPercentage
      returnValue
      return1dayValue
      return1dayPercentage
      return1monthValue
      return1monthPercentage
      xirr
      navLastUpdatedAt
      showRealFundsBanner
      investmentsSummary {
        investmentUrls
        investmentsCount
      }
      realFundsUpsellBanner {
        url
        width
        height
      }
      topFunds {
        productId
        fundName
        imageUrl
        morningStarRating
        minAmount
        minSipAmount
        fundMetaData {
          returns {
            return3yr
          }
        }
      }
    }
    getRandomQuotes {
      author
      text
      quoteType
      type
    }
    userDetails {
      entity {
        userPersonalDetails {
          fullName
        }
      }
    }
  }
`;

export const GetFundsForVirtualFolio = gql`
  query GetFundsForVirtualFolio($request: SearchInvestmentProductsRequest) {
    searchInvestmentProducts(request: $request) {
      currentPage
      totalPages
      products {
        ...InvestmentProductsFields
      }
    }
    getRandomQuotes {
      author
      text
      quoteType
      type
    }
  }
  ${InvestmentProductsFields}
`;

export const PlaceVirtualFolioOrder = gql`
  mutation PlaceVirtualfFolioOrder($input: VirtualPortfolioOrder) {
    placeVirtualPortfolioOrder(input: $input) {
      success
      message
    }
  }
`;

export const GetAllVirtualOrders = gql`
  query GetAllVirtualOrders {
    allVirtualOrders {
      orderId
      amount
      orderType
      productId
      productName
      productImagedUrl
      orderDate
      orderStatus
    }
  }
`;

export const GetAllVirtualInvestments = gql`
  query GetAllVirtualInvestments {
    allVirtualInvestments {
      productName
      productImageUrl
      productTags
      sipMetaData {
        count
        sipId
      }
      productId
      folioNumber
      currentAmount
      investedAmount
      returnPercentage
      returnValue
      xirr
      avgBuyingNav
      currentNav
      currentUnits
      returnMap {
        RETURN_ONE_DAY
        RETURN_ONE_MONTH
      }
      percentReturnMap {
        RETURN_ONE_DAY
        RETURN_ONE_MONTH
      }
      allTransactions {
        transactionDate
        transactionType
        nav
        units
        currentAmount
        status
        navDate
        amount
      }
    }
  }
`;

export const GetAllVirtualSips = gql`
  query GetAllVirtualSips {
    allVirtualSips {
      productId
      productName
      productImageUrl
      isinCode
      sipId
      sipAmount
      startDate
      lastPaid
      instalments
      nextInstalmentDate
      folioNumber
      returnValue
      returnPercentage
      currentUnits
      currentAmount
      purchaseUnits
      purchaseAmount
      avgBuyingNav
      currentNavDate
      currentNav
      productTags
      xirr
      percentReturnMap {
        RETURN_ONE_DAY
        RETURN_ONE_MONTH
      }
      returnMap {
        RETURN_ONE_DAY
        RETURN_ONE_MONTH
      }
    }
  }
`;
