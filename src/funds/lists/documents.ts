import { LABEL_FIELDS } from '@/api/documents/products';
import { gql } from '@/api/gql';

/** A page of funds, and the tags of related lists. */
export const GetFundsForCategoryFields = gql`
  fragment GetFundsForCategoryFields on FundsForCategoryResponse {
    tags {
      id
      title
    }
    funds {
      productId
      fundName
      imageUrl
      morningStarRating
      minAmount
      minSipAmount
      returnLabel
      socialApprovalLabels {
        ${LABEL_FIELDS}
      }
      returnValue
    }
    availablePages
    shouldShowFiltersAndSortBy
  }
`;

/** It only reads, but is a mutation, so that no request is answered from the cache. */
export const GetFundsForCategory = gql`
  mutation getFundsForCategory($data: FundsForCategoryRequest) {
    getFundsForCategory(data: $data) {
      ...GetFundsForCategoryFields
    }
  }
  ${GetFundsForCategoryFields}
`;

export const GetTopPerformingFundsByCategory = gql`
  query getTopPerformingFundsByCategory($data: TopPerformingFundsByCategoryRequest) {
    getTopPerformingFundsByCategory(data: $data) {
      ...GetFundsForCategoryFields
    }
  }
  ${GetFundsForCategoryFields}
`;

export const GetTrendingFundsById = gql`
  query getTrendingFundsById($data: TrendingFundsByIdRequest) {
    getTrendingFundsById(data: $data) {
      id
      title
      description
      trendingTags {
        id
        title
      }
      funds {
        productId
        fundName
        imageUrl
        morningStarRating
        minAmount
        minSipAmount
        returnLabel
        returnValue
        socialApprovalLabels {
          ${LABEL_FIELDS}
        }
      }
      shouldShowFiltersAndSortBy
    }
  }
`;

export const GetCollectionsFundsById = gql`
  query getCollectionsFundsById($data: TrendingFundsByIdRequest) {
    getCollectionsFundsById(data: $data) {
      id
      title
      subTitle
      details
      suitableFor
      image {
        url
        width
        height
      }
      thumbnail {
        url
        width
        height
      }
      risk
      duration
      collectionsTag {
        id
        title
      }
      funds {
        productId
        fundName
        imageUrl
        morningStarRating
        minAmount
        minSipAmount
        returnLabel
        returnValue
        nfo
        socialApprovalLabels {
          ${LABEL_FIELDS}
        }
        nfoMetadata {
          nfoState
          openDate
          closeDate
          allotmentDate
          reopenDate
        }
      }
      shouldShowFiltersAndSortBy
    }
  }
`;

export const CollectionsFields = gql`
  fragment CollectionsFields on CollectionsResponse {
    collections {
      id
      title
      subTitle
      details
      suitableFor
      image {
        url
        width
        height
      }
      thumbnail {
        url
        width
        height
      }
      risk
      duration
      isNfoCollection
      targetScreen
    }
  }
`;

export const GetCollections = gql`
  query GetCollections {
    getCollections {
      ...CollectionsFields
    }
  }
  ${CollectionsFields}
`;

export const NfoSummaryFields = gql`
  fragment NfoSummaryFields on NfoSummary {
    productId
    imageUrl
    fundName
    minInvestment
    nfoMetadata {
      nfoState
      openDate
      closeDate
      allotmentDate
      reopenDate
    }
  }
`;

export const GetNfos = gql`
  query getNfos {
    getNfos {
      liveNfos {
        ...NfoSummaryFields
      }
      upcomingNfos {
        ...NfoSummaryFields
      }
      closedNfos {
        ...NfoSummaryFields
      }
    }
  }
  ${NfoSummaryFields}
`;
