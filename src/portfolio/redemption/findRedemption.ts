import type { ApolloClient } from '@apollo/client';
import { GetOrderTrackingDetailsDocument } from '@/api/documents/transactions.generated';
import { neededFirst } from '@/api/failure';
import { GetOrderHistoryDocument } from '@/invest/documents.generated';
import { checkStillHeld } from '@/invest/stillHeld';
import type { OrderType } from '@/names/schemaEnums';
import { GetRedemptionDetailsDocument } from './documents.generated';

export interface SaleRequest {
  folioNumber: string;
  productId: string;
  /** What the user has decided, as they would say it: tells two sales of one folio apart. */
  decision: string;
  /** Everything is sold, however much that is. */
  isAll?: boolean;
  /** It is paid out at once. */
  isAtOnce?: boolean;
  /** The moment of the press; a code may come after it. */
  decidedAt: number;
  /** What could be sold before the order went out, in units. */
  redeemableBefore: number;
  /** What is sold, in rupees. */
  worth: number;
  /** The sum that the user has decided on, where it is one. */
  rupees?: number;
}

/** An order in units is carried out at the value of the moment, and an exit load goes off what is paid out. */
const TOLERANCE = 0.1;
/** Of rupees that were asked for, no more is missing than a thousandth of a unit. */
const ROUNDING = 0.001;

const isWorth = (amount: number, worth: number, tolerance: number) =>
  Math.abs(amount - worth) <= worth * tolerance + 0.01;

const SALES: readonly (OrderType | null | undefined)[] = ['REDEEM_MF_ORDER_ITEM', 'INSTANTREDEEM_MF_ORDER_ITEM'];

/** All sales that the orders list, past the cache. */
async function readSales(client: ApolloClient) {
  const { data } = await client.query({ query: GetOrderHistoryDocument, fetchPolicy: 'no-cache' });
  if (!data?.orderHistory) throw new Error('The answer holds no orders');
  return data.orderHistory.flatMap(({ orderItems }) => orderItems).filter((item) => SALES.includes(item.orderItemType));
}

/** The ids of the sales that stood before one was sent. Without them it could not be found again, so it is not sent. */
export const earlierSales = (client: ApolloClient): Promise<readonly string[]> =>
  neededFirst(readSales(client).then((sales) => sales.map(({ externalId }) => externalId)));

/** The list of orders names no folios, and of a sale that is done what it has brought. */
async function detailsOf(client: ApolloClient, externalId: string) {
  const query = GetOrderTrackingDetailsDocument;
  const { data } = await client.query({ query, variables: { externalId }, fetchPolicy: 'no-cache' });
  return data?.orderTrackingDetails;
}

/**
 * Asks the server, after an answer got lost, whether the redemption stands: the new sale of its kind and size in this
 * folio; another one may hold the same fund. What is left in the folio would not tell it from what was bought or sold
 * there on another device.
 */
export async function findRedemption(
  client: ApolloClient,
  {
    productId,
    folioNumber,
    worth,
    rupees,
    isAtOnce = false,
  }: Pick<SaleRequest, 'productId' | 'folioNumber' | 'worth' | 'rupees' | 'isAtOnce'>,
  earlier: Promise<readonly string[]>,
): Promise<boolean> {
  const [before, sales] = await Promise.all([earlier, readSales(client)]);
  const alike = sales.filter(
    (sale) =>
      !before.includes(sale.externalId) &&
      String(sale.productId) === productId &&
      (sale.orderItemType === 'INSTANTREDEEM_MF_ORDER_ITEM') === isAtOnce &&
      isWorth(sale.amount ?? 0, worth, TOLERANCE),
  );
  const details = await Promise.all(alike.map(({ externalId }) => detailsOf(client, externalId)));
  return details.some(
    (sale) =>
      (sale?.folioNumber ?? folioNumber) === folioNumber &&
      (rupees === undefined || isWorth(sale?.orderAmount ?? rupees, rupees, ROUNDING)),
  );
}

/** The units of a folio that can be sold now, past the cache. */
async function redeemableUnits(client: ApolloClient, { folioNumber, productId }: SaleRequest): Promise<number> {
  const { data } = await client.query({
    query: GetRedemptionDetailsDocument,
    variables: { folioNumber, productId, fetchOngoingOrders: true },
    fetchPolicy: 'no-cache',
  });
  const now = data?.getRedemptionDetails?.transactionalDetails?.redeemableUnits;
  if (typeof now !== 'number') throw new Error('The folio does not say what is left in it.');
  return now;
}

export const checkAllIsLeft = (client: ApolloClient, sold: SaleRequest): Promise<void> =>
  checkStillHeld(redeemableUnits(client, sold), sold.redeemableBefore);
