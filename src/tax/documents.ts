import { gql } from '@/api/gql';

export const ItrMarketPlaceFields = gql`
  fragment ItrMarketPlaceFields on ItrMarketPlace {
    marketPlaceId
    summaryPath
    header {
      title
      subtitle
      image {
        url
        height
        width
      }
      tag
    }
    itrMarketPlans {
      title
      description
      discount
      image
    }
    planTabs {
      planTabId
      title
      plans {
        id
        name
        note
        image {
          url
          height
          width
          backgroundColor
        }
        coverages {
          heading
          inclusions
          exclusions
        }
        purchageOption {
          pageTitle
          purchaseUrl
        }
      }
    }
  }
`;

export const ItrPaywallPricing = gql`
  fragment ItrPaywallPricingResponse on ItrPricingResponse {
    message
    success
    valueProps
    data {
      externalId
      Pricing {
        totalAmount
        tax
        listPrice
        discountedPrice
        couponError
        planAmount
      }
      Coupons {
        code
        description
        discountValue
        maxDiscountValue
        discountType
        expiry
      }
    }
  }
`;

export const GetItrConfigs = gql`
  query GetItrConfigs {
    itrPaytaxConfigs {
      paytaxCommonStrip {
        enabled
        message
      }
      paywallDisclaimerStrip {
        enabled
        message
      }
    }
  }
`;

export const GetAllItrPlans = gql`
  query GetAllItrPlans($entity: ItrEntity!) {
    allItrPlans(entity: $entity) {
      name
      benefits
      description
      planIconUrl
      consolidatedBenefits
      ribbonText
      rollout
      pricingInfo {
        totalAmount
        planAmount
        listPrice
        discountedPrice
      }
    }
  }
`;

export const GetItrPaywallUrl = gql`
  query getItrPaywallUrl($entity: ItrEntity!) {
    itrPaywallWebUrl(entity: $entity) {
      url
    }
  }
`;

export const FetchItrPricing = gql`
  mutation fetchItrPricing($couponData: CouponData!, $entity: ItrEntity!) {
    itrPricing(couponData: $couponData, entity: $entity) {
      ...ItrPaywallPricingResponse
    }
  }
  ${ItrPaywallPricing}
`;

export const FetchMarketplacePricing = gql`
  mutation fetchMarketplacePricing($couponData: ItrPricingRequest!) {
    marketplacePricing(couponData: $couponData) {
      ...ItrPaywallPricingResponse
    }
  }
  ${ItrPaywallPricing}
`;

/** The older feed. Kept, although no screen uses it today. */
export const GetItrMarketPlace = gql`
  query GetItrMarketPlace {
    itrMarketPlace {
      ...ItrMarketPlaceFields
    }
  }
  ${ItrMarketPlaceFields}
`;

export const GetItrMarketPlaceV2 = gql`
  query GetItrMarketPlaceV2 {
    itrMarketPlaceV2 {
      ...ItrMarketPlaceFields
    }
  }
  ${ItrMarketPlaceFields}
`;

export const CreateLeadMarketPlace = gql`
  mutation createMarketPlaceLead($emailId: String!, $phoneNo: String!) {
    createLead(emailId: $emailId, phoneNo: $phoneNo) {
      success
    }
  }
`;

export const TaxTipsFields = gql`
  fragment TaxTipsFields on TaxTipTab {
    title
    rows {
      cards {
        id
        title {
          text
          color
        }
        description {
          text
          color
        }
        image {
          url
          placeHolderColor
        }
        height
        detailedExplanation {
          components {
            type
            title
            subTitle
            thumbnail
            description
            bullets {
              title
              description
              nestedBullets
            }
            points {
              title
              description
              bullets {
                title
                description
              }
            }
            image {
              height
              url
            }
          }
        }
      }
    }
  }
`;

export const GetTaxTips = gql`
  query GetTaxTips {
    taxTips {
      ...TaxTipsFields
    }
  }
  ${TaxTipsFields}
`;
