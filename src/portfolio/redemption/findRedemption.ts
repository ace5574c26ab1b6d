import type { ApolloClient } from '@apollo/client';
import { GetOrderTrackingDetailsDocument } from '@/api/documents/transactions.generated';
import { AnsweredError, readBeforeSending } from '@/api/failure';
import { queryUnfilled } from '@/api/queryUnfilled';
import type { InFlightTasks } from '@/app/inFlight/inFlight';
import { GetOrderHistoryDocument } from '@/invest/documents.generated';
import { checkStillHeld } from '@/invest/stillHeld';
import type { OrderType } from '@/names/schemaEnums';
import { GetRedemptionDetailsDocument } from './documents.generated';

export interface SaleRequest {
  folioNumber: string;
  productId: string;
  /** What the user has decided, as text. It distinguishes two sales of the same folio. */
  decision: string;
  /** Everything is sold, however much that is. */
  isAll?: boolean;
  /** An instant redemption. */
  isAtOnce?: boolean;
  /** When the user pressed the button, by `performance.now()`. They may have entered a code after that. */
  decidedAt: number;
  /** The units that could be sold before the order was sent. */
  redeemableBefore: number;
  /** The value of the sale in rupees. */
  worth: number;
  /** The amount that the user has entered; undefined if they sell units or everything. */
  rupees?: number;
}

/** The value of units may change until they are sold, and the exit load is deducted from the payout. */
const TOLERANCE = 0.1;
/** A sale by amount may only differ by rounding to a thousandth of a unit. */
const ROUNDING = 0.001;

const isWorth = (amount: number, worth: number, tolerance: number) =>
  Math.abs(amount - worth) <= worth * tolerance + 0.01;

const SALES: readonly (OrderType | null | undefined)[] = ['REDEEM_MF_ORDER_ITEM', 'INSTANTREDEEM_MF_ORDER_ITEM'];

/** All sales in the order history, without the cache. */
async function readSales(client: ApolloClient) {
  const { data } = await queryUnfilled(client, GetOrderHistoryDocument);
  if (!data?.orderHistory) throw new AnsweredError('The answer holds no orders');
  const items = data.orderHistory.flatMap(({ orderItems }) => orderItems ?? []);
  return items.filter((item) => SALES.includes(item.orderItemType));
}

/**
 * The ids of the sales that existed before this one was sent. If they can't be read, nothing is sent, since the sale
 * could not be found after a lost response.
 */
export const earlierSales = (client: ApolloClient): Promise<readonly string[]> =>
  readBeforeSending(readSales(client).then((sales) => sales.map(({ externalId }) => externalId)));

/** The details contain the folio, and the requested amount even of a completed sale. The list of orders has neither. */
async function detailsOf(client: ApolloClient, externalId: string) {
  const query = GetOrderTrackingDetailsDocument;
  const { data } = await client.query({ query, variables: { externalId }, fetchPolicy: 'no-cache' });
  return data?.orderTrackingDetails;
}

/**
 * Whether a redemption whose response was lost exists: a new sale of the same kind and size in this folio, since the
 * fund may be held in others as well. Comparing the remaining units would not do, as units may be bought or sold on
 * another device.
 */
export async function findRedemption(
  client: ApolloClient,
  { productId, folioNumber, worth, rupees, isAtOnce = false }: NonNullable<InFlightTasks['order']['sold']>,
  earlier: readonly string[],
): Promise<boolean> {
  const alike = (await readSales(client)).filter(
    (sale) =>
      !earlier.includes(sale.externalId) &&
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

/** The same for a sale that was sent before the phone ended the app. */
export const findSold = async (client: ApolloClient, { sold, earlier }: InFlightTasks['order']): Promise<boolean> =>
  sold !== undefined && findRedemption(client, sold, earlier);

/** The units of a folio that can be sold now, without the cache. */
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

export const checkAllIsLeft = (client: ApolloClient, sale: SaleRequest): Promise<void> =>
  checkStillHeld(redeemableUnits(client, sale), sale.redeemableBefore);
