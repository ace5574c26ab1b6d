import { gql } from '@/api/gql';

/** Labels that tell how many other investors choose a fund, such as "Popular pick". */
export const LABEL_FIELDS = `
  id
  labelName
  labelType
  priority
  enabled
  labelDescription
  icon
`;

/** One plan of a fund, with the fields that lists, cards and carts need. */
export const InvestmentProductsFields = gql`
  fragment InvestmentProductsFields on InvestmentProducts {
    fundName
    productId
    planType
    imageUrl
    isinCode
    minAmount
    monthlyPrimeSipEnabled
    weeklyPrimeSipEnabled
    biWeeklyPrimeSipEnabled
    minSipAmount
    minSubsequentAmount
    sipMultipleAmount
    lumpsumMultipleAmount
    purchaseMode
    maxSipAmount
    maxLumpsumAmount
    exitLoad
    category
    subCategory
    allowedSipDates
    fundType
    alternateProductId
    socialApprovalLabels {
      ${LABEL_FIELDS}
    }
    categoryFilter {
      categoryFilterKey
      categoryFilterValue
    }
    morningStarRating
    currentNav
    enabled
    sipEnabled
    lumpSumEnabled
    fundMetaData {
      nav
      expenseRatio
      differenceInReturn
      exitLoad {
        days
        percentage
      }
      returns {
        return1day
        return1wk
        return1mth
        return3mth
        return6m
        return1yr
        return3yr
        return5yr
        return10yr
        returnSinceInception
      }
    }
    nfo
  }
`;

export const GetInvestmentProducts = gql`
  query GetInvestmentProducts($fundId: String!) {
    investmentProducts(fundId: $fundId) {
      ...InvestmentProductsFields
    }
  }
  ${InvestmentProductsFields}
`;

export const GetFundDetailForTheUser = gql`
  query GetFundDetailForTheUser($fundId: String!) {
    investmentProducts(fundId: $fundId) {
      ...InvestmentProductsFields
    }
    hasUserInvestedOnFund(fundId: $fundId)
    existingSip(fundId: $fundId)
  }
  ${InvestmentProductsFields}
`;

/** Gives a list: use its first entry. It is empty if no fund has this ISIN and plan. */
export const GetInvestmentProductFromIsinCode = gql`
  query GetInvestmentProductFromIsinCode($isinCode: String!, $planType: PlanType) {
    investmentProductFromIsinCode(isinCode: $isinCode, planType: $planType) {
      ...InvestmentProductsFields
    }
  }
  ${InvestmentProductsFields}
`;
