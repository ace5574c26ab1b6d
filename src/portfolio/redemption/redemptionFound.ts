import type { ApolloClient } from '@apollo/client';
import { checkStillHeld } from '@/invest/stillHeld';
import { GetRedemptionDetailsDocument } from './documents.generated';

export interface Sold {
  folioNumber: string;
  productId: string;
  /** What the user has decided, as they would say it: tells two sales of one folio apart. */
  wanted: string;
  /** Everything is sold, however much that is. */
  isAll?: boolean;
  /** The moment of the press; a code may come after it. */
  decidedAt: number;
  /** What could be sold before the order went out, and how many units it asked for; in units. */
  redeemableBefore: number;
  asked: number;
}

/** An order in rupees is carried out at the value of the moment. */
const TOLERANCE = 0.1;

/** Whether units of a folio have gone since, about as many as were asked for. */
const hasSold = (
  { redeemableBefore, asked }: Pick<Sold, 'redeemableBefore' | 'asked'>,
  redeemableNow: number,
): boolean => asked > 0 && Math.abs(redeemableBefore - redeemableNow - asked) <= asked * TOLERANCE + 0.001;

/** The units of a folio that can be sold now, past the cache. */
async function redeemableUnits(client: ApolloClient, { folioNumber, productId }: Sold): Promise<number> {
  const { data } = await client.query({
    query: GetRedemptionDetailsDocument,
    variables: { folioNumber, productId, fetchOngoingOrders: true },
    fetchPolicy: 'no-cache',
  });
  const now = data?.getRedemptionDetails?.transactionalDetails?.redeemableUnits;
  if (typeof now !== 'number') throw new Error('The folio does not say what is left in it.');
  return now;
}

/** Asks the server, after an answer got lost, whether the redemption stands. */
export const findRedemption = async (client: ApolloClient, sold: Sold): Promise<boolean> =>
  hasSold(sold, await redeemableUnits(client, sold));

export const checkAllIsLeft = (client: ApolloClient, sold: Sold): Promise<void> =>
  checkStillHeld(redeemableUnits(client, sold), sold.redeemableBefore);
