import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef } from 'react';
import { useSendOnce } from '@/app/useSendOnce';
import { PaymentMethods, type PaymentOrigin } from '@/names/enums';
import { PaymentMode } from '@/names/schemaEnums';
import type { Cart } from '../cart';
import {
  UpdateCartAndPlaceOrderForPackV2Document,
  type UpdateCartAndPlaceOrderForPackV2MutationVariables,
} from '../documents.generated';
import type { PlacedOrder } from './checkoutOptions';
import { productsOf, watchOrders } from './orderOutcome';
import { PaymentPageUtils } from './PaymentPageUtils';
import type { PaymentParams } from './types';

const INCOMPLETE = 'Something went wrong. Please try again later.';
const RECEIVED =
  'We have received your order, but it is not paid yet. No money has left your account. You will find the order under your orders.';
const NOT_RECEIVED = 'Your order did not reach us, and no money has left your account. Please try again.';
const UNKNOWN =
  'We do not know yet whether your order has reached us. No money has left your account. Please look into your orders before you try again.';

type OrderRequest = UpdateCartAndPlaceOrderForPackV2MutationVariables;

export interface Purchase {
  cart: Cart;
  origin: PaymentOrigin;
  /** Of the code that was right on this visit. */
  token: { current: string | undefined };
}

/** Places the order that is then paid. It goes out once; whatever got lost is asked for. */
export function usePlacing({ cart, origin, token }: Purchase) {
  const client = useApolloClient();
  const orders = useRef<ReturnType<typeof watchOrders>>(undefined);
  useEffect(() => {
    orders.current = watchOrders(client);
  }, [client]);

  const placing = useSendOnce<{ order?: PlacedOrder }, [OrderRequest]>({
    name: 'order',
    subject: ({ items }) => productsOf(items),
    content: ({ items }) => items,
    async send(variables) {
      const mutation = UpdateCartAndPlaceOrderForPackV2Document;
      const { data: answer } = await client.mutate({ mutation, variables, fetchPolicy: 'no-cache' });
      return { order: answer?.updateCartAndPlaceOrderForPackV2 ?? { checkoutParams: null } };
    },
    /** An order whose answer got lost can't be paid from here any more: nobody else knows its checkout. */
    look: async ({ items }) => ((await orders.current?.isPlaced(items)) ? {} : undefined),
  });
  const asked = () => PaymentPageUtils.getOrderPlacementVariables(origin, cart, token.current);

  return {
    /** The order to pay for, or why there is none; nothing while another one is on its way. */
    async place({ method, confirmationParams }: PaymentParams): Promise<PlacedOrder | string | undefined> {
      const outcome = await placing.send({
        ...asked(),
        bankDetailsId: confirmationParams.bankId,
        mode: method === PaymentMethods.NETBANKING ? PaymentMode.NET_BANKING : PaymentMode.UPI,
      });
      if (outcome.is === 'dropped') return undefined;
      if (outcome.is === 'unknown') return UNKNOWN;
      if (outcome.is === 'refused') return outcome.text ?? NOT_RECEIVED;
      // One code confirms one order.
      token.current = undefined;
      const { order } = outcome.answer;
      if (!order) return RECEIVED;
      return order.checkoutParams ? order : INCOMPLETE;
    },
    isKnownAsPaid: async () => (await orders.current?.isPaid(asked().items)) ?? false,
  };
}
