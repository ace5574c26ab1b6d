import { gql } from '@/api/gql';

/** A fund of a pack, with its limits and its share of the pack for lump sums and SIPs. */
export const PACK_FUND_FIELDS = `
  productId
  name
  imageUrl
  lumpSum {
    enabled
    minAmount
    defaultAmount
    adjustedAmount
    multipleAmount
    defaultShares
  }
  sip {
    enabled
    minAmount
    defaultAmount
    adjustedAmount
    multipleAmount
    defaultShares
  }
  returnsLabel
  returnsValue
  category
`;

export const PackDetailsFields = gql`
  fragment PackDetailsFields on PackDetailsResponse {
    packInfo {
      id
      packName
      story
      forAgeGroup
      returns
      risk
      lumpSum {
        enabled
        minAmount
        defaultAmount
        multipleAmount
      }
      sip {
        enabled
        minAmount
        defaultAmount
        multipleAmount
      }
      composition
      allowedSipDates
    }
    insights {
      imgUrl
      title
      value
    }
    funds {
      ${PACK_FUND_FIELDS}
    }
    investorProfile {
      userInfos {
        name
        imageUrl
      }
      usersInvested
    }
  }
`;

export const GetPackDetailsForApp = gql`
  query GetPackDetailsForApp($id: String) {
    getPackDetailsForApp(id: $id) {
      ...PackDetailsFields
    }
  }
  ${PackDetailsFields}
`;

/** Funds that can replace the one in `productIds` in a pack whose other funds are `otherProductIds`. */
export const GetSimilarFunds = gql`
  query GetSimilarFunds($productIds: [String], $returnsLabel: String, $otherProductIds: [String]) {
    getSimilarFunds(productIds: $productIds, returnsLabel: $returnsLabel, otherProductIds: $otherProductIds) {
      funds {
        ${PACK_FUND_FIELDS}
      }
    }
  }
`;
