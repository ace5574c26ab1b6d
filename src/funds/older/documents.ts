/*
 * Holds the GraphQL text for fund details, recommendations, insights, performance curves, similar
 * funds and quotes. Where a query spreads a fragment, it also interpolates that fragment's
 * document at its end, because GraphQL wants a spread fragment defined in the same document. The
 * templates are evaluated from top to bottom as the module loads, so a fragment has to stand above
 * the query that uses it. `documents.generated.ts` gives these constants their types and hooks,
 * and relies on their export names.
 */
import { gql } from '@/api/gql';

// The arguments called `fundId` take the fund's ISIN here.

export const MFMetadataFields = gql`
  fragment MFMetadataFields on MFMetadata {
    schemaMaster {
      isin
      fundLegalName
      categoryName
      launchDate
      investmentObjective
      aum
      exitLoad {
        BreakpointUnit
        HighBreakpoint
        Value
      }
    }
    returns {
      return10yr
      return5yr
      return3yr
      return1yr
      return6mth
      categoryCode
    }
    latestNav {
      navChange
      dayEndNav
      dayEndDate
    }
    riskRatio {
      riskLevel
    }
    holdings {
      name
      weighting
    }
    sectoralData {
      type
      weightage
    }
    fundManagers {
      name
    }
    amcBasic {
      firmName
    }
    aboutData {
      fundLogoUrl
      managerLogoUrl
      numFundsUnderAmc
    }
  }
`;

/**
 * The spread refers to the fragment by its GraphQL name, the interpolation by the TypeScript
 * constant. Renaming the fragment means changing both its definition and this spread.
 */
export const GetMFMetadata = gql`
  query GetMFMetadata($fundId: String!) {
    mfMetadata(fundId: $fundId) {
      ...MFMetadataFields
    }
  }
  ${MFMetadataFields}
`;

/**
 * The one-year return is not selected, so a list made from these `returns` has no entry for it.
 */
export const MFRecommendationsFields = gql`
  fragment MFRecommendationsFields on MFRecommendations {
    fundLegalName
    logoImgUrl
    minAmount
    minSipAmount
    morningStarRating
    productId
    category
    subCategory
    returns {
      return10yr
      return5yr
      return3yr
      return6mth
    }
  }
`;

export const GetMFRecommendations = gql`
  query GetMFRecommendations($fundId: String!) {
    mfRecommendations(fundId: $fundId) {
      ...MFRecommendationsFields
    }
  }
  ${MFRecommendationsFields}
`;

export const InsightsFields = gql`
  fragment InsightsFields on Insights {
    fundType
    ratingType
    rating
    fundText
  }
`;

export const GetInsights = gql`
  query GetInsights($isin: String!) {
    insights(isin: $isin) {
      ...InsightsFields
    }
  }
  ${InsightsFields}
`;

/**
 * The operation name starts with a small letter, unlike the constant. Code that names an operation
 * by string, such as Apollo's `refetchQueries`, has to use the spelling inside the query.
 */
export const GetHistoricalPerformance = gql`
  query getHistoricalPerformance($fundId: String!, $startDate: String!, $endDate: String!) {
    historicalPerformance(fundId: $fundId, startDate: $startDate, endDate: $endDate) {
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
`;

/**
 * `$listOfFunds` may be left out, whereas the two dates are required.
 */
export const GetHistoricalPerformanceForPacks = gql`
  query getHistoricalPerformanceForPacks($startDate: String!, $endDate: String!, $listOfFunds: [String]) {
    historicalPerformanceForPacks(startDate: $startDate, endDate: $endDate, listOfFunds: $listOfFunds) {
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
`;

/**
 * `id` is selected so that Apollo's cache can, by default, tell the records apart and store each
 * under its own key.
 */
export const MFHistoricalPerformanceFields = gql`
  fragment MFHistoricalPerformanceFields on MFHistoricalPerformance {
    id
    isin
    nav
    date
  }
`;

export const GetMFHistoricalPerformance = gql`
  query getMFHistoricalPerformance($fundId: String!, $startDate: String!, $endDate: String!) {
    mfHistoricalPerformance(fundId: $fundId, startDate: $startDate, endDate: $endDate) {
      ...MFHistoricalPerformanceFields
    }
  }
  ${MFHistoricalPerformanceFields}
`;

export const GetSimilarFundsForDashboardPortfolioFundDetailPageFields = gql`
  fragment GetSimilarFundsForDashboardPortfolioFundDetailPageFields on SimilarFundsForPortfolioDashboardFundDetailPageResponseInfo {
    isinCode
    funds {
      isinCode
      productId
      fundName
      imageUrl
      minLumsumAmount
      minSipAmount
      returnKey
      returnValue
      rating
    }
  }
`;

/**
 * Both lists are nullable, and so are their items, so GraphQL validation lets a call without any
 * codes through to the server.
 */
export const GetSimilarFundsForPortfolioDashboardFundDetailPage = gql`
  query GetSimilarFundsForPortfolioDashboardFundDetailPage(
    $isinCodesForSimilarFunds: [String]
    $userInvestedIsinCodes: [String]
  ) {
    getSimilarFundsForDashboardPortfolioFundDetailPage(
      isinCodesForSimilarFunds: $isinCodesForSimilarFunds
      userInvestedIsinCodes: $userInvestedIsinCodes
    ) {
      fundsForIsisns {
        ...GetSimilarFundsForDashboardPortfolioFundDetailPageFields
      }
    }
  }
  ${GetSimilarFundsForDashboardPortfolioFundDetailPageFields}
`;

export const GetRandomQuote = gql`
  query GetRandomQuote {
    getRandomQuotes {
      author
      text
      quoteType
    }
  }
`;
