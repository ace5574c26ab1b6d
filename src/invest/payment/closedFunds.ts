import type { ApolloClient } from '@apollo/client';
import { GetFundDetailForTheUserDocument } from '@/api/documents/products.generated';
import { ProductType } from '@/names/enums';
import { NfoState } from '@/names/schemaEnums';
import { type Cart, NOT_SOLD } from '../cart';
import { GetOfferStateDocument } from '../documents.generated';

/** The name of a fund that is not sold; undefined for one that is. */
async function readClosed(client: ApolloClient, id: number): Promise<string | undefined> {
  const variables = { fundId: String(id) };
  const { data } = await client.query({
    query: GetFundDetailForTheUserDocument,
    variables,
    fetchPolicy: 'network-only',
  });
  const fund = data?.investmentProducts;
  if (!fund) return undefined;
  if (!fund.enabled) return fund.fundName;
  if (!fund.nfo) return undefined;
  // The fund's page keeps more of the offer in the cache than is asked here.
  const answer = await client.query({ query: GetOfferStateDocument, variables, fetchPolicy: 'no-cache' });
  const offer = answer.data?.fundDetailv2?.nfoDetails;
  return offer && offer.nfoState !== NfoState.LIVE ? fund.fundName : undefined;
}

/** The names of those that have been closed since they were chosen. Where nobody can be asked, the order will tell. */
export async function readClosedFunds(client: ApolloClient, productIds: readonly number[]): Promise<string[]> {
  const names = await Promise.all(productIds.map((id) => readClosed(client, id).catch(() => undefined)));
  return names.filter((name) => name !== undefined);
}

/** Why nothing can be ordered, before anybody types a code for it; empty when it can. */
export function closedReason({ productType }: Pick<Cart, 'productType'>, closed: readonly string[]): string {
  if (closed.length === 0) return '';
  if (productType !== ProductType.PACK) return NOT_SOLD;
  const are = closed.length > 1 ? 'are' : 'is';
  return `${closed.join(', ')} ${are} currently not available with us for investments. Please choose another fund for your pack.`;
}
