import { useApolloClient } from '@apollo/client/react';
import type { InFlightTasks } from '@/app/inFlight/inFlight';
import { checkUntilSettled } from '@/app/sending/lostRequests';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { PaymentMode } from '@/names/schemaEnums';
import {
  UpdateCartAndPlaceOrderForPackV2Document,
  type UpdateCartAndPlaceOrderForPackV2MutationVariables,
} from '../documents.generated';
import type { GatewayOrder, PlacedOrder } from './checkoutOptions';
import { type EarlierOrders, earlierOrders, findBought, isPlaced, partsOf, productsOf } from './orderHistory';
import { PaymentPageUtils } from './PaymentPageUtils';
import { isLastPress, noteOrder, notePress } from './tries';
import type { OrderToPlace, PayNow } from './types';
import type { OrderNews } from './useOrderNews';

const INCOMPLETE = 'Something went wrong. Please try again later.';
export const NOT_PAID_YET =
  'We have received your order, but it is not paid yet. No money has left your account. You will find the order under your orders.';
/** Shown whether or not the order has arrived: an unpaid order commits the user to nothing. */
const NOT_READY = 'We could not take you to the payment. No money has left your account. Please try again.';

const MODES: Record<PayNow['method'], PaymentMode> = {
  UPI_APP: PaymentMode.UPI,
  UPI_COLLECT: PaymentMode.UPI,
  NETBANKING: PaymentMode.NET_BANKING,
};

/** A placed order, and how the user wants to pay it. `items`, `earlier` and `own` identify it in the history. */
export interface PayableOrder extends PlacedOrder, Pick<InFlightTasks['payment'], 'items' | 'earlier' | 'own'> {
  checkoutParams: GatewayOrder;
  payment: PayNow;
}

type Variables = UpdateCartAndPlaceOrderForPackV2MutationVariables;

interface Answer {
  /** Missing if the response was lost and the order was only found in the history, which has no checkout data. */
  order?: PlacedOrder & Pick<PayableOrder, 'items' | 'earlier'>;
}

/** Places an order before it is paid. It is sent once; after a lost response, the order history is checked. */
export function usePlacing({ cart, origin, token }: OrderToPlace, news: OrderNews) {
  const client = useApolloClient();
  const placing = useSendOnce<Answer, [Variables, EarlierOrders]>((variables, reading) => ({
    name: 'order',
    subject: productsOf(variables.items),
    content: { ...variables, token: undefined },
    isNonBinding: true,
    async send() {
      const earlier = await reading;
      // Without the earlier orders, this one could not be found after a lost response, so nothing is sent.
      if (!earlier) return undefined;
      const mutation = UpdateCartAndPlaceOrderForPackV2Document;
      const { data } = await client.mutate({ mutation, variables, fetchPolicy: 'no-cache' });
      const placed = data?.updateCartAndPlaceOrderForPackV2 ?? { checkoutParams: null, useCase: null };
      return { order: { ...placed, items: partsOf(variables.items), earlier } };
    },
    findResult: async () => ((await isPlaced(client, { items: variables.items, earlier: reading })) ? {} : undefined),
    // The same may have been ordered to be paid later, right before the phone ended the app.
    findTask: (about) => findBought(client, about),
  }));

  return {
    isChecking: placing.stage === 'checking',
    /** Gives nothing if there is no order to pay: the user is told why, unless another press gives the outcome. */
    async place(payment: PayNow): Promise<PayableOrder | undefined> {
      const { method, confirmationParams } = payment;
      const variables = {
        ...PaymentPageUtils.getOrderPlacementVariables(origin, cart, token.current),
        bankDetailsId: confirmationParams.bankId,
        mode: MODES[method],
      };
      const { items } = variables;
      const earlier = earlierOrders(client);
      notePress(items, payment);
      const tellUnpaid = () => isLastPress(items, payment) && news.showTrouble(NOT_PAID_YET);

      const outcome = await placing.send(variables, earlier);
      if (outcome.is === 'done') {
        // Each code confirms a single order.
        token.current = undefined;
        const { order } = outcome.answer;
        const { checkoutParams } = order ?? {};
        if (order && checkoutParams) return { ...order, checkoutParams, payment, own: await noteOrder(client, order) };
        if (order) news.showTrouble(INCOMPLETE);
        else tellUnpaid();
      } else if (outcome.is === 'refused' && outcome.text) {
        news.showTrouble(outcome.text);
      } else if (outcome.is !== 'dropped') {
        news.showTrouble(NOT_READY);
        // It may still arrive.
        checkUntilSettled(() => isPlaced(client, { items, earlier }), Date.now())
          .then((isThere) => isThere && tellUnpaid())
          .catch(console.debug);
      }
      return undefined;
    },
  };
}
