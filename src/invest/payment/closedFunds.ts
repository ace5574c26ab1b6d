import type { ApolloClient } from '@apollo/client';
import { GetFundDetailForTheUserDocument } from '@/api/documents/products.generated';
import { ProductType } from '@/names/enums';
import { NfoState } from '@/names/schemaEnums';
import { type Cart, NOT_SOLD } from '../cart';
import { GetOfferStateDocument } from '../documents.generated';

/** The fund's name if it can't be bought any more; undefined if it can. */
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
  // Not cached: the fund's page stores more fields of the offer, which this answer would replace.
  const answer = await client.query({ query: GetOfferStateDocument, variables, fetchPolicy: 'no-cache' });
  const offer = answer.data?.fundDetailv2?.nfoDetails;
  return offer && offer.nfoState !== NfoState.LIVE ? fund.fundName : undefined;
}

/** The names of the funds that can't be bought any more. If the server can't be asked, placing the order will tell. */
export async function readClosedFunds(client: ApolloClient, productIds: readonly number[]): Promise<string[]> {
  const names = await Promise.all(productIds.map((id) => readClosed(client, id).catch(() => undefined)));
  return names.filter((name) => name !== undefined);
}

/** Why the order can't be placed; empty if it can. Checked before the user has to enter a code. */
export function closedReason({ productType }: Pick<Cart, 'productType'>, closed: readonly string[]): string {
  if (closed.length === 0) return '';
  if (productType !== ProductType.PACK) return NOT_SOLD;
  const are = closed.length > 1 ? 'are' : 'is';
  return `${closed.join(', ')} ${are} currently not available with us for investments. Please choose another fund for your pack.`;
}
