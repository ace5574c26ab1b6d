import { gql } from '@/api/gql';

export const FAQFields = gql`
  fragment FAQFields on FAQ {
    section
    categories {
      category
      questions {
        question
        answer
      }
    }
  }
`;

export const GetFAQ = gql`
  query GetFAQ {
    faq {
      ...FAQFields
    }
  }
  ${FAQFields}
`;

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
