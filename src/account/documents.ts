import { gql } from '@/api/gql';

export const GetAppRating = gql`
  query GetAppRating {
    appRating {
      rating
      tags
      feedback
      updatedAt
    }
  }
`;

export const UpdateAppRating = gql`
  mutation updateAppRating($rating: Float, $tags: [String], $feedback: String) {
    updateAppRating(rating: $rating, tags: $tags, feedback: $feedback) {
      success
    }
  }
`;
