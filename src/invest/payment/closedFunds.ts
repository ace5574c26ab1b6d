import type { ApolloClient } from '@apollo/client';
import { GetFundDetailForTheUserDocument } from '@/api/documents/products.generated';
import { ProductType } from '@/names/enums';
import { type Cart, NOT_SOLD } from '../cart';

/** The names of those that have been closed since they were chosen. Where nobody can be asked, the order will tell. */
export async function readClosedFunds(client: ApolloClient, productIds: readonly number[]): Promise<string[]> {
  const read = (id: number) =>
    client
      .query({
        query: GetFundDetailForTheUserDocument,
        variables: { fundId: String(id) },
        fetchPolicy: 'network-only',
      })
      .catch(() => undefined);
  const answers = await Promise.all(productIds.map(read));
  return answers.flatMap((answer) => {
    const fund = answer?.data?.investmentProducts;
    return fund && !fund.enabled ? [fund.fundName] : [];
  });
}

/** Why nothing can be ordered, before anybody types a code for it; empty when it can. */
export function closedReason({ productType }: Pick<Cart, 'productType'>, closed: readonly string[]): string {
  if (closed.length === 0) return '';
  if (productType !== ProductType.PACK) return NOT_SOLD;
  const are = closed.length > 1 ? 'are' : 'is';
  return `${closed.join(', ')} ${are} currently not available with us for investments. Please choose another fund for your pack.`;
}
