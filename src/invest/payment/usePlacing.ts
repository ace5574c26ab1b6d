import { useApolloClient } from '@apollo/client/react';
import type { InFlightTasks } from '@/app/inFlight/inFlight';
import { checkUntilSettled } from '@/app/sending/lostRequests';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { PaymentMethods } from '@/names/enums';
import { PaymentMode } from '@/names/schemaEnums';
import {
  UpdateCartAndPlaceOrderForPackV2Document,
  type UpdateCartAndPlaceOrderForPackV2MutationVariables,
} from '../documents.generated';
import type { GatewayOrder, PlacedOrder } from './checkoutOptions';
import {
  type EarlierOrders,
  earlierOrders,
  findBought,
  isPlaced,
  type PaymentOutcome,
  partsOf,
  paymentOf,
  productsOf,
} from './orderOutcome';
import { PaymentPageUtils } from './PaymentPageUtils';
import { separateEarlierTries, triesFor } from './tries';
import type { OrderToPlace, PaymentParams } from './types';

const INCOMPLETE = 'Something went wrong. Please try again later.';
export const NOT_PAID_YET =
  'We have received your order, but it is not paid yet. No money has left your account. You will find the order under your orders.';
/** Shown whether or not the order has arrived: an unpaid order commits the user to nothing. */
const NOT_READY = 'We could not take you to the payment. No money has left your account. Please try again.';

/** A placed order that can be paid. `items`, `earlier` and `own` identify it in the history. */
export interface PayableOrder extends PlacedOrder, Pick<InFlightTasks['payment'], 'items' | 'earlier' | 'own'> {
  checkoutParams: GatewayOrder;
  payment: () => Promise<PaymentOutcome>;
}

interface Answer {
  /** Missing if the response was lost and the order was only found in the history, which has no checkout data. */
  order?: PlacedOrder & Pick<PayableOrder, 'items' | 'earlier' | 'payment'>;
}

/**
 * Places an order before it is paid. It is sent once; after a lost response, the order history is checked. `onLate` is
 * called if the order turns up after the user was told to try again.
 */
export function usePlacing({ cart, origin, token }: OrderToPlace, onLate: (text: string) => void) {
  const client = useApolloClient();
  const placing = useSendOnce<Answer, [UpdateCartAndPlaceOrderForPackV2MutationVariables, EarlierOrders]>({
    name: 'order',
    subject: ({ items }) => productsOf(items),
    content: ({ token: _, ...decided }) => decided,
    isNonBinding: true,
    async send(variables, reading) {
      const earlier = await reading;
      // Without the earlier orders, this one could not be found after a lost response, so nothing is sent.
      if (!earlier) return undefined;
      const mutation = UpdateCartAndPlaceOrderForPackV2Document;
      const { data } = await client.mutate({ mutation, variables, fetchPolicy: 'no-cache' });
      const placed = data?.updateCartAndPlaceOrderForPackV2 ?? { checkoutParams: null, useCase: null };
      const items = partsOf(variables.items);
      return { order: { ...placed, items, earlier, payment: () => paymentOf(client, items, earlier) } };
    },
    findResult: async ({ items }, earlier) => ((await isPlaced(client, items, earlier)) ? {} : undefined),
    findTask: (about) => findBought(client, about),
  });

  return {
    /** The response was lost, and the order history is being checked. This may take a while. */
    isChecking: placing.stage === 'checking',
    /** The order to pay, or the reason why there is none; undefined if another press gives the outcome. */
    async place(payment: PaymentParams): Promise<PayableOrder | string | undefined> {
      const { method, confirmationParams } = payment;
      const variables = {
        ...PaymentPageUtils.getOrderPlacementVariables(origin, cart, token.current),
        bankDetailsId: confirmationParams.bankId,
        mode: method === PaymentMethods.NETBANKING ? PaymentMode.NET_BANKING : PaymentMode.UPI,
      };
      const earlier = earlierOrders(client);
      triesFor(variables.items).press = payment;
      const outcome = await placing.send(variables, earlier);
      if (outcome.is === 'dropped') return undefined;
      if (outcome.is !== 'done') {
        if (outcome.is === 'refused' && outcome.text) return outcome.text;
        checkUntilSettled(() => isPlaced(client, variables.items, earlier), Date.now())
          .then((isThere) => isThere && triesFor(variables.items).press === payment && onLate(NOT_PAID_YET))
          .catch(console.debug);
        return NOT_READY;
      }
      // Each code confirms a single order.
      token.current = undefined;
      const { order } = outcome.answer;
      if (!order) return triesFor(variables.items).press === payment ? NOT_PAID_YET : undefined;
      const { checkoutParams } = order;
      return checkoutParams ? { ...order, checkoutParams, own: await separateEarlierTries(client, order) } : INCOMPLETE;
    },
  };
}
