import { gql } from '@/api/gql';

export const GetStoriesList = gql`
  query StoriesList {
    storiesList {
      storyId
      title
      icon
    }
  }
`;

export const GetStory = gql`
  query GetStory($storyId: Int) {
    getStory(storyId: $storyId) {
      storyId
      backgroundColor
      textColor
      indicatorIcon
      timePerPage
      actions {
        primary {
          text
          target
          type
          textColor
          buttonColor
          buttonBackgroundColor
          leftIcon
          data {
            collectionId
            collectionTarget
            deeplink
          }
        }
        secondary {
          text
          target
          type
          textColor
          buttonColor
          buttonBackgroundColor
          leftIcon
          data {
            collectionId
            collectionTarget
            deeplink
          }
        }
      }
      pages {
        backgroundImage
        components {
          type
          url
          description
          bullets {
            description
          }
        }
      }
      cta {
        text
        target
        data {
          collectionId
          collectionTarget
        }
      }
    }
  }
`;

export const GetAllStories = gql`
  query GetAllStories {
    getAllStories {
      storyId
      backgroundColor
      textColor
      indicatorIcon
      timePerPage
      pages {
        backgroundImage
        components {
          type
          url
          description
          bullets {
            description
          }
        }
      }
      cta {
        text
        target
        data {
          collectionId
          collectionTarget
        }
      }
    }
  }
`;
