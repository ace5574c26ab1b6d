import type { ApolloClient } from '@apollo/client';
import type { InFlightTask } from '@/app/inFlight/inFlight';
import { LOST_WRITE_MS } from '@/app/sending/lostRequests';
import { tellPaymentOutcome } from '@/invest/payment/interruptedPayments';
import { findBought, type PaymentOutcome } from '@/invest/payment/orderHistory';
import { UNKNOWN_ORDER } from '@/invest/payment/useOrderNews';
import { findSold } from './redemption/findRedemption';
import { SALE_TEXTS } from './redemption/useSale';

const BOUGHT = {
  refused: 'Your order was not placed, so nothing was bought. You can try again.',
  unknown: UNKNOWN_ORDER,
};
const SOLD = { ...SALE_TEXTS, paid: SALE_TEXTS.done };

/** Tells the user whether an order or a sale was placed, if the phone ended the app before they knew. */
export function tellInterruptedOrder(client: ApolloClient, task: InFlightTask<'order'>): Promise<void> {
  const { about, at } = task;
  const findOutcome = async (): Promise<PaymentOutcome> => {
    // Until then, the server may still place it.
    const isOver = Math.abs(Date.now() - at) > LOST_WRITE_MS;
    const isPlaced = (await findBought(client, about)) || (await findSold(client, about));
    return isPlaced ? 'paid' : isOver ? 'refused' : 'unknown';
  };
  return tellPaymentOutcome(client, task, findOutcome, about.sold ? SOLD : BOUGHT);
}
