import { useGetInvestmentDetailsQuery } from '@/api/documents/transactions.generated';
import type { Holding } from '../fundTags';
import { folioOf, productIdOf } from './holdingSteps';

/** Whether a folio can be redeemed, and what else the server says of it. Parts of one screen share the answer. */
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
