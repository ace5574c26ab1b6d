import { gql } from '@apollo/client';

export const GetFAQByCategory = gql`
  query GetFAQByCategory($sectionId: String!, $categoryId: String!) {
    faqByCategory(sectionId: $sectionId, categoryId: $categoryId) {
      category
      questions {
        question
        answer
      }
    }
  }
`;
