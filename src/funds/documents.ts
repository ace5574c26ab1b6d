import { LABEL_FIELDS } from '@/api/documents/products';
import { gql } from '@/api/gql';

/** The data of a fund's page, without that of its chart. `renderInfo` has the order of the sections. */
export const FundFieldsv2 = gql`
  fragment FundFieldsv2 on FundDetailv2 {
    renderInfo {
      cta
      componentOrder
      collapsibleOrder {
        isOpen
        type
      }
    }
    socialApprovalLabels {
      ${LABEL_FIELDS}
    }
    alternateProductId
    altDividendProdId
    monthlyPrimeSipEnabled
    weeklyPrimeSipEnabled
    biWeeklyPrimeSipEnabled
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
      dividendDetails {
        title
      }
    }
    singleCTA
    isNfo
    nfoDetails {
      nfoState
      openDate
      closeDate
      allotmentDate
      reopenDate
    }
    dividendHistory {
      dividendValue
      date
    }
    planType
    dividendFrequency
    launchDate
    accumulatedDividends {
      dividend1yr
      dividend3yr
      dividend5yr
      dividend10yr
    }
    showDividendCalculator
  }
`;

export const GetFundDetailv2 = gql`
  query GetFundDetailv2($fundId: String!) {
    fundDetailv2(fundId: $fundId) {
      ...FundFieldsv2
    }
  }
  ${FundFieldsv2}
`;

export const GetFundDetailAndExistingInvesetmentInfov2 = gql`
  query GetFundDetailAndExistingInvesetmentInfov2($fundId: String!, $fundIsInCode: String, $planType: PlanType) {
    fundDetailv2(fundId: $fundId, fundIsInCode: $fundIsInCode, planType: $planType) {
      ...FundFieldsv2
    }
    hasUserInvestedOnFund(fundId: $fundId)
    existingSip(fundId: $fundId)
  }
  ${FundFieldsv2}
`;

/**
 * The data of a fund's chart: thousands of points. They are queried apart from the page, and kept out of the cache,
 * since the whole cache is written to the device.
 */
export const GetFundPerformance = gql`
  query GetFundPerformance($fundId: String!) {
    fundDetailv2(fundId: $fundId) {
      id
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
    }
  }
`;

export const GetDividendList = gql`
  query GetDividendsList($isin: String!, $startDate: String, $endDate: String) {
    dividendList(isin: $isin, startDate: $startDate, endDate: $endDate) {
      dividends {
        dividendValue
        date
      }
    }
  }
`;

export const GetExistingInvesetmentInfo = gql`
  query GetExistingInvesetmentInfo($fundId: String!) {
    hasUserInvestedOnFund(fundId: $fundId)
    existingSip(fundId: $fundId)
  }
`;

export const GetWishlist = gql`
  query GetWishlist {
    wishlist {
      wishListItems {
        productId
        isin
      }
    }
  }
`;

export const AddToWishList = gql`
  mutation addToWishlist($productIds: [Int]) {
    addToWishlist(productIds: $productIds) {
      success
    }
  }
`;

export const DeleteFromWishlist = gql`
  mutation deleteFromWishlist($productId: Int) {
    deleteFromWishlist(productId: $productId) {
      success
    }
  }
`;

export const GetSocialLabels = gql`
  query GetSocialLabels {
    socialLabels {
      ${LABEL_FIELDS}
    }
  }
`;
