import { useApolloClient } from '@apollo/client/react';
import { useSendOnce } from '@/app/useSendOnce';
import type { CheckoutResult } from '@/platform/gateway/types';
import { pause } from '@/services/sessionSpan';
import { ProcessPaymentDocument } from '../documents.generated';
import type { PayableOrder } from './usePlacing';

const SECOND_TRY_MS = 3000;

/** Tells the server of a payment, until it has heard of it or says that it can't confirm it. */
export function useConfirmation() {
  const client = useApolloClient();
  const { send } = useSendOnce<object, [result: CheckoutResult, order: PayableOrder]>({
    name: 'payment',
    subject: ({ razorpay_order_id }) => razorpay_order_id,
    isRepeatable: true,
    async send(result, { useCase }) {
      const variables = {
        paymentId: result.razorpay_payment_id,
        orderId: result.razorpay_order_id,
        signature: result.razorpay_signature,
        useCase,
      };
      const { data } = await client.mutate({ mutation: ProcessPaymentDocument, variables });
      return data?.processPayment;
    },
    async look(_, order) {
      const payment = await order.payment();
      if (payment === 'unknown') throw new Error('The orders cannot be read');
      return payment === 'paid' ? {} : undefined;
    },
  });
  return async (result: CheckoutResult, order: PayableOrder) => {
    const outcome = await send(result, order);
    if (outcome.is !== 'refused') return outcome.is === 'done';
    // The money has left the account, so a single "no" is not taken for the last word.
    await pause(SECOND_TRY_MS);
    return (await send(result, order)).is === 'done';
  };
}
