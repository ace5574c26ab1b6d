import { gql } from '@/api/gql';

/** A feed of cards. Fields that no card reads any more stay in the query, since older servers expect all of them. */
export const HomeScreenFields = gql`
  fragment HomeScreenFields on HomeScreen {
    name
    data {
      homeCards {
        title
        rows {
          index
          title
          subTitle
          cards {
            id
            version
            name
            height
            width
            maxWidthPercentage
            type
            thumbnail
            thumbnailV2 {
              url
              width
              height
              top
              right
              maxWidthPercentage
              light {
                url
              }
              dark {
                url
              }
            }
            image {
              url
              width
              height
              maxWidthPercentage
              light {
                url
              }
              dark {
                url
              }
            }
            radius
            videoId
            backgroundImageURL
            backgroundColor
            backgroundColorEnum
            borderColorEnum
            title {
              text
              color
              colorEnum
              opacity
            }
            subTitle {
              text
              color
              colorEnum
              opacity
            }
            description {
              text
              color
              colorEnum
              opacity
            }
            tag {
              text
              color
              colorEnum
              opacity
            }
            cta {
              text
              color
              colorEnum
              backgroundColor
              backgroundColorEnum
              target
            }
            faqList {
              title
              faqs {
                question
                answer
              }
            }
            footer {
              gradientStartColor
              gradientStopColor
              opacity
              backgroundColorEnum
            }
            analytics {
              category
              personaType
              header
              abValue
            }
            data {
              deeplink
              storyId
              storyTitle
              storyIndex
              maximumSaving
              effort
              idealFor
              savingUnderSection
              fundType {
                title
                detail
                category
                subCategories
              }
              portfolioInfo {
                currentValue {
                  amount
                  colorEnum
                  opacity
                  changePercent
                  changePercentColorEnum {
                    positive
                    negative
                  }
                }
                investedValue {
                  amount
                  colorEnum
                  opacity
                  changePercent
                  changePercentColorEnum {
                    positive
                    negative
                  }
                }
                datePrefix
                date
                dateColorEnum
              }
              topPerformingFunds {
                id
                type
                backgroundColorEnum
                borderColorEnum
                thumbnailV2 {
                  url
                  width
                  height
                  maxWidthPercentage
                  light {
                    url
                  }
                  dark {
                    url
                  }
                  isRound
                }
                title {
                  text
                  color
                  colorEnum
                  opacity
                }
                subTitle {
                  text
                  color
                  colorEnum
                  opacity
                }
              }
              packs {
                id
                name
                description
                returnsLabel
                returnsPercent
                action
                fundImages
              }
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
              trending {
                id
                title
              }
              maxTimesToShow
              borderColorEnum
              nfoList {
                id
                type
                backgroundColorEnum
                borderColorEnum
                thumbnailV2 {
                  url
                  width
                  height
                  maxWidthPercentage
                  light {
                    url
                  }
                  dark {
                    url
                  }
                  isRound
                }
                title {
                  text
                  colorEnum
                }
                subTitle {
                  text
                  colorEnum
                }
                tag {
                  text
                  colorEnum
                  backgroundColorEnum
                }
              }
            }
            nextScreen {
              title
              screen
              packId
              packName
              fundId
              fundName
              tabIndex
              url
            }
          }
          marginTop
          marginBottom
          cta {
            text
            color
            colorEnum
            backgroundColor
            backgroundColorEnum
            target
          }
        }
      }
      analytics {
        userStatus
        bookMarkItemsCount
      }
      otherInfo {
        userName
      }
    }
  }
`;

export const GetHomeScreen = gql`
  query GetHomeScreen {
    homeScreenV2 {
      ...HomeScreenFields
    }
  }
  ${HomeScreenFields}
`;

export const GetTaxCenter = gql`
  query GetTaxCenter {
    taxCenterScreen {
      ...HomeScreenFields
    }
  }
  ${HomeScreenFields}
`;

export const GetStoryCardsScreen = gql`
  query GetStoryCardsScreen {
    storyCardsScreen {
      ...HomeScreenFields
    }
  }
  ${HomeScreenFields}
`;

export const AppShortcutFields = gql`
  fragment AppShortcutFields on AppShortcuts {
    data {
      appShortcutsData {
        url
        title
      }
    }
  }
`;

export const GetAppShortcuts = gql`
  query GetAppShortcuts {
    appShortcuts {
      ...AppShortcutFields
    }
  }
  ${AppShortcutFields}
`;
