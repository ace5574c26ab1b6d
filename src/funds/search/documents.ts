import { gql } from '@/api/gql';
import { InvestmentProductsFields } from '@/api/documents/products';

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
