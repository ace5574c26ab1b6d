import { gql } from '@/api/gql';

export const VontraPacksFields = gql`
  fragment VontraPacksFields on VontraPacksResponse {
    packs {
      id
      name
      description
      returnsLabel
      returnsPercent
      fundImages
      action
    }
  }
`;

export const GetVontraPacks = gql`
  query GetVontraPacks($hitsPerPage: Int!, $maxFundImages: Int!) {
    getVontraPacks(hitsPerPage: $hitsPerPage, maxFundImages: $maxFundImages) {
      ...VontraPacksFields
    }
  }
  ${VontraPacksFields}
`;
