import { useGetInvestmentDetailsQuery } from '@/api/documents/transactions.generated';
import type { Holding } from '../fundTags';
import { folioOf, productIdOf } from './holdingSteps';

/**
 * What the server says of a folio, for example whether it can be redeemed. The components of a screen share the query.
 */
export function useFolioDetails(holding: Holding | undefined) {
  const { data, loading, error, refetch } = useGetInvestmentDetailsQuery({
    variables: {
      folioNumber: holding && folioOf(holding),
      productId: holding && productIdOf(holding),
      fetchOngoingOrders: true,
    },
    skip: !holding,
    fetchPolicy: 'cache-and-network',
  });
  return { details: data?.getInvestmentDetails ?? undefined, loading, error, refetch };
}
