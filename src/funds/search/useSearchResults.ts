import { useApolloClient } from '@apollo/client/react';
import { usePages } from '@/funds/usePages';
import { device } from '@/platform/device';
import type { FundFilters } from '@/services/fundFilter';
import { SearchInvestmentProductsDocument } from './documents.generated';
import type { FoundFund } from './FundRows';
import { translateFilters } from './filters';

const HITS_PER_PAGE = 20;

/** Sent with each search, so that the server returns only what this app version can show. */
export const appVersionCode = () => `${device.version}-${device.buildNumber}`;

export interface FundQuery {
  text: string;
  filters: FundFilters;
}

/** Searches for funds by text and filters, and loads them page by page. */
export function useSearchResults() {
  const client = useApolloClient();
  return usePages(
    async ({ text, filters }: FundQuery, page) => {
      const { facetFilters, numericFilters } = translateFilters(filters);
      const { data } = await client.query({
        query: SearchInvestmentProductsDocument,
        fetchPolicy: 'network-only',
        variables: {
          request: {
            searchQuery: text,
            page,
            hitsPerPage: HITS_PER_PAGE,
            facetFilters,
            numericFilters,
            appVersionCode: appVersionCode(),
          },
        },
      });
      if (!data?.searchInvestmentProducts) throw new Error('The search has no answer.');
      const { products, totalPages } = data.searchInvestmentProducts;
      return { items: products, pages: totalPages ?? 1 };
    },
    ({ productId }: FoundFund) => productId,
  );
}
