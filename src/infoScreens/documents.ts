import { gql } from '@/api/gql';

export const ExpandedCardScreenFields = gql`
  fragment ExpandedCardScreenFields on ExpandedCardScreen {
    name
    data {
      cards {
        type
        title
        subTitle
        headerImage
        learnMoreEnabled
        productId
        packId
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
          categories {
            key
            fundType {
              category
              subCategories
            }
          }
          fund {
            title
            description
            productId
            highlights
            tags {
              icon
              text
            }
            learnMoreEnabled
            learnMoreTarget
            nextScreen {
              title
              screen
            }
          }
          table {
            tableHead
            tableTitle
            data
          }
          packs {
            title
            pack {
              title
              description
              packId
              learnMoreEnabled
              learnMoreTarget
              nextScreen {
                title
                screen
              }
            }
          }
          compare {
            textL {
              title
              subTitle
              description
            }
            textR {
              title
              subTitle
              description
            }
          }
        }
        nextScreen {
          title
          screen
          tabIndex
        }
      }
    }
  }
`;

export const GetExpandedCardsScreen = gql`
  query GetExpandedCardsScreen($screenName: String!) {
    expandedCardScreen(screenName: $screenName) {
      ...ExpandedCardScreenFields
    }
  }
  ${ExpandedCardScreenFields}
`;
