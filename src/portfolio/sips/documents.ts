import { gql } from '@apollo/client';
import { SipOrdersFieldsV2, SipOrderV2DetailsFields } from '@/api/documents/sipOrders';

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
