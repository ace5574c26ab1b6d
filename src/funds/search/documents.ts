import { InvestmentProductsFields } from '@/api/documents/products';
import { gql } from '@/api/gql';

export const SearchProductsQuery = gql`
  query SearchInvestmentProducts($request: SearchInvestmentProductsRequest) {
    searchInvestmentProducts(request: $request) {
      currentPage
      totalPages
      products {
        ...InvestmentProductsFields
      }
    }
  }
  ${InvestmentProductsFields}
`;
