import { useApolloClient } from '@apollo/client/react';
import { sendOnce } from '@/app/sending/sendOnce';
import type { CheckoutResult } from '@/platform/gateway/types';
import { pause } from '@/services/sessionSpan';
import { ProcessPaymentDocument } from '../documents.generated';
import { paymentOf } from './orderHistory';
import { unreported } from './unreported';
import type { PayableOrder } from './usePlacing';

const SECOND_TRY_MS = 3000;

const reportOf = (result: CheckoutResult, { useCase }: PayableOrder) => ({
  paymentId: result.razorpay_payment_id,
  orderId: result.razorpay_order_id,
  signature: result.razorpay_signature,
  useCase,
});

/**
 * Reports a payment to the server until the server has acknowledged it or refuses to confirm it. Returns whether it is
 * confirmed.
 */
export function useConfirmation() {
  const client = useApolloClient();
  // Not by `useSendOnce`, which waits for the outcome if the user leaves: what this gives up is reported at once when
  // there is a connection (`unreported`).
  const send = (result: CheckoutResult, order: PayableOrder) =>
    sendOnce<object>({
      name: 'payment',
      subject: result.razorpay_order_id,
      isIdempotent: true,
      // The payment is reported again soon, rather than looked for during most of a minute.
      isNonBinding: true,
      async send() {
        const variables = reportOf(result, order);
        const { data } = await client.mutate({ mutation: ProcessPaymentDocument, variables });
        return data?.processPayment;
      },
      async findResult() {
        const payment = await paymentOf(client, order);
        if (payment === 'unknown') throw new Error('The orders cannot be read');
        return payment === 'paid' ? {} : undefined;
      },
    });
  return async (result: CheckoutResult, order: PayableOrder): Promise<boolean> => {
    const paymentId = result.razorpay_payment_id;
    await unreported.note(paymentId, { order: reportOf(result, order) });
    let outcome = await send(result, order);
    if (outcome.is === 'refused') {
      // The money has already left the account, so a single refusal is not taken as final.
      await pause(SECOND_TRY_MS);
      outcome = await send(result, order);
    }
    const isHeardOf = outcome.is === 'done' || (await paymentOf(client, order)) === 'paid';
    if (isHeardOf) void unreported.settle(paymentId);
    else unreported.leave(paymentId);
    return isHeardOf;
  };
}
