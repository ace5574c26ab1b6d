import { gql } from '@/api/gql';

/** A pack of funds. The server calls it a bucket. */
export const BucketFields = gql`
  fragment BucketFields on Bucket {
    response {
      bucketId
      enabled
      products {
        fundName
        productId
        imageUrl
        isinCode
        minAmount
        minSipAmount
        maxSipAmount
        maxLumpsumAmount
        category
        subCategory
        fundType
        allowedSipDates
        categoryFilter {
          categoryFilterKey
          categoryFilterValue
        }
        morningStarRating
        currentNav
        fundMetaData {
          nav
          returns {
            return5yr
          }
        }
      }
      sections {
        title
        story
        description
        packMinSipAmount
        packMinLumpsumAmount
        packMaxSipAmount
        packMaxLumpsumAmount
        packSipMultipleAmount
        packLumpsumMultipleAmount
        fundWeights {
          productId
          weightPercentage
        }
        highlights {
          thumbnail
          text
        }
        bucketId
        rating {
          rating
          returnLabel
          returns
        }
        planSummary {
          planData {
            aum
            returns {
              return6m
              return1yr
              return3yr
              return5yr
            }
            sectoralData {
              type
              weightage
            }
            insights {
              title
              value
            }
            highlight {
              title
              value
            }
          }
        }
        otherPlans {
          plans
        }
      }
    }
  }
`;

export const GetBucket = gql`
  query GetBucket($id: String!) {
    bucket(id: $id) {
      ...BucketFields
    }
  }
  ${BucketFields}
`;
