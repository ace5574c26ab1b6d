import { SipOrdersFieldsV2, SipOrderV2DetailsFields } from '@/api/documents/sipOrders';
import { gql } from '@/api/gql';

export const GetSipOrdersV2 = gql`
  query GetSipOrdersV2($onlyRegular: Boolean) {
    sipOrdersV2(onlyRegular: $onlyRegular) {
      ...SipOrdersFieldsV2
    }
  }
  ${SipOrdersFieldsV2}
`;

export const GetSipOrderV2Details = gql`
  query GetSipOrderV2Details($externalId: String, $productId: String, $folioNumber: String) {
    sipOrdersV2Details(externalId: $externalId, productId: $productId, folioNumber: $folioNumber) {
      ...SipOrderV2DetailsFields
    }
    getRandomQuotes {
      author
      text
      quoteType
    }
  }
  ${SipOrderV2DetailsFields}
`;

export const GetSipSwitchDetails = gql`
  query sipSwitchDetails($productId: String!, $sipExternalId: String!, $folioNumber: String!) {
    sipSwitchDetails(productId: $productId, sipExternalId: $sipExternalId, folioNumber: $folioNumber) {
      fromProductId
      fromProductName
      toProductId
      toProductName
      mandateAvailable
      mandateExternalId
      newSipDate
      sipAmount
      sipDate
      adjustedSipAmount
      adjusted
      token
      tokenStatus
    }
  }
`;

export const GetSipSwitchStatus = gql`
  query sipSwitchStatus($productId: String!, $sipExternalId: String!, $folioNumber: String!) {
    sipSwitchStatus(productId: $productId, sipExternalId: $sipExternalId, folioNumber: $folioNumber) {
      fromProductName
      toProductName
      regularSipSwitchStatus
      regularSipHeading
      regularSipDescription
      directSipSwitchStatus
      directSipHeading
      directSipDescription
      finalStatus
      directSipId
      fromProductId
      toProductId
      sipAmount
      sipDate
      directSipFolioNumber
    }
  }
`;

export const UpdateCartAndSwitchSip = gql`
  mutation updateCartAndSwitchSip(
    $sourceType: String
    $sourceValue: String
    $items: [CartItem]
    $sipDate: String
    $sipSwitchInfo: SipSwitchInput
    $token: String
  ) {
    updateCartAndSwitchSip(
      sourceType: $sourceType
      sourceValue: $sourceValue
      items: $items
      sipDate: $sipDate
      sipSwitchInfo: $sipSwitchInfo
      token: $token
    ) {
      fromProductName
      toProductName
      regularSipSwitchStatus
      regularSipHeading
      regularSipDescription
      directSipSwitchStatus
      directSipHeading
      directSipDescription
      finalStatus
      directSipId
    }
  }
`;

export const GetEditSipDetails = gql`
  query GetEditSipDetails($productId: String!, $folioNumber: String!, $sipExternalId: String!) {
    fundDetailv2(fundId: $productId) {
      minSipAmount
      maxSipAmount
      sipMultipleAmount
    }
    sipOrdersV2Details(productId: $productId, folioNumber: $folioNumber, externalId: $sipExternalId) {
      orderItemId
      productId
      productName
      productImageUrl
      sipDate
      sipAmount
    }
    existingSip(fundId: $productId)
  }
`;

export const GetEffectiveEditDate = gql`
  query GetEffectiveEditDate($sipExternalId: String!, $itemId: String!, $productId: String!, $dayOfMonth: Int!) {
    effectiveEditDate(
      sipExternalId: $sipExternalId
      itemId: $itemId
      productId: $productId
      dayOfMonth: $dayOfMonth
    ) {
      effectiveDate
    }
  }
`;

export const EditSipDetails = gql`
  mutation EditSipDetails($input: EditSipInput) {
    editSipDetails(input: $input) {
      success
    }
  }
`;
