import { ApolloClient, ApolloLink } from '@apollo/client';
import { delay, of } from 'rxjs';
import { expect, it } from 'vitest';
import { createCache } from '@/api/cache';
import { fillMissing } from '@/api/links/fillMissing';
import { GetOrderHistoryDocument } from '@/invest/documents.generated';
import { findRedemption } from './findRedemption';

interface Sale {
  /** As the list of orders shows it. */
  amount?: number;
  /** As it was requested. */
  orderAmount?: number;
  folioNumber?: string;
  orderItemType?: string;
  externalId?: string;
}

const OWN = { externalId: 'new', productId: 7, amount: 5000, orderItemType: 'REDEEM_MF_ORDER_ITEM' };

/** Returns a list with one sale, or the details of that sale. */
const serverWith = ({ orderAmount = 5000, folioNumber = '12', ...listed }: Sale) =>
  ({
    query: async ({ variables }: { variables?: object }) => ({
      data: variables
        ? { orderTrackingDetails: { orderAmount, folioNumber } }
        : { orderHistory: [{ orderItems: [{ ...OWN, ...listed }] }] },
    }),
  }) as unknown as ApolloClient;

const rupees = { productId: '7', folioNumber: '12', worth: 5000, rupees: 5000 };
const units = { ...rupees, rupees: undefined };

it.each<[string, typeof rupees | typeof units, Sale, boolean]>([
  ['the sale', rupees, {}, true],
  ['the completed sale, less its exit load', rupees, { amount: 4950 }, true],
  ['the sale of units at their current value', units, { amount: 4900, orderAmount: 4900 }, true],
  ['one of a few rupees less', rupees, { amount: 4900, orderAmount: 4900 }, false],
  ['one from another folio', rupees, { folioNumber: '13' }, false],
  ['one that is paid out at once', rupees, { orderItemType: 'INSTANTREDEEM_MF_ORDER_ITEM' }, false],
  ['an earlier one', rupees, { externalId: 'old' }, false],
])('after a lost response, with %s', async (_, sold, listed, is) => {
  expect(await findRedemption(serverWith(listed), sold, ['old'])).toBe(is);
});

it('does not know the outcome if the server leaves out the orders, though a screen shows none', async () => {
  const server = new ApolloLink(() => of({ data: { orderHistory: null } }).pipe(delay(1)));
  const client = new ApolloClient({ cache: createCache(), link: ApolloLink.from([fillMissing(), server]) });
  const shown = client.query({ query: GetOrderHistoryDocument });
  await expect(findRedemption(client, rupees, [])).rejects.toThrow('no orders');
  expect((await shown).data).toEqual({ orderHistory: [] });
});
