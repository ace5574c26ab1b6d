import { useApolloClient } from '@apollo/client/react';
import { type InFlightTask, inFlight } from '@/app/inFlight/inFlight';
import { useSendOnce } from '@/app/sending/useSendOnce';
import type { CheckoutResult } from '@/platform/gateway/types';
import { pause, whenSessionEnds, whileSessionLasts } from '@/services/sessionSpan';
import { ProcessPaymentDocument } from '../documents.generated';
import { earlierPayment, separateEarlierTries, settle } from './interruptedPayments';
import { contentOf } from './orderOutcome';
import { getOrderPlacementVariables, nameOfOrder } from './orderRules';
import type { OrderToPlace } from './types';
import { unreported } from './unreported';
import type { PayableOrder } from './usePlacing';

const SECOND_TRY_MS = 3000;
const LONGEST_WAIT_MS = 60_000;

interface Unconfirmed {
  sipDate: number;
  isConfirmed: Promise<boolean>;
}

/** Payments that the server has not confirmed yet, by what was bought. */
const unconfirmed = new Map<string, Unconfirmed>();

/**
 * The first order of a purchase whose checkout was closed unpaid. It may have been paid since, in a UPI app or through
 * the list of orders.
 */
const leftUnpaid = new Map<string, PayableOrder>();

whenSessionEnds(() => {
  unconfirmed.clear();
  leftUnpaid.clear();
});

/** Stops waiting after a minute. The confirmation itself continues. */
const atMostAMinute = (confirmation: Promise<boolean>) =>
  Promise.race([confirmation, pause(LONGEST_WAIT_MS).then(() => false)]);

const reportOf = (result: CheckoutResult, { useCase }: PayableOrder) => ({
  paymentId: result.razorpay_payment_id,
  orderId: result.razorpay_order_id,
  signature: result.razorpay_signature,
  useCase,
});

/** Reports a payment to the server until the server has acknowledged it or refuses to confirm it. */
export function useConfirmation({ cart, origin }: Pick<OrderToPlace, 'cart' | 'origin'>) {
  const client = useApolloClient();
  const { send } = useSendOnce<object, [result: CheckoutResult, order: PayableOrder]>({
    name: 'payment',
    subject: ({ razorpay_order_id }) => razorpay_order_id,
    isIdempotent: true,
    async send(result, order) {
      const variables = reportOf(result, order);
      const { data } = await client.mutate({ mutation: ProcessPaymentDocument, variables });
      return data?.processPayment;
    },
    async findResult(_, order) {
      const payment = await order.payment();
      if (payment === 'unknown') throw new Error('The orders cannot be read');
      return payment === 'paid' ? {} : undefined;
    },
  });
  const tell = async (result: CheckoutResult, order: PayableOrder): Promise<boolean> => {
    const paymentId = result.razorpay_payment_id;
    await unreported.note(paymentId, { order: reportOf(result, order) });
    let outcome = await send(result, order);
    if (outcome.is === 'refused') {
      // The money has already left the account, so a single refusal is not taken as final.
      await pause(SECOND_TRY_MS);
      outcome = await send(result, order);
    }
    const isHeardOf = outcome.is === 'done' || (await order.payment()) === 'paid';
    if (isHeardOf) void unreported.settle(paymentId);
    else unreported.leave(paymentId);
    return isHeardOf;
  };

  const { items } = getOrderPlacementVariables(origin, cart, undefined);
  const bought = contentOf(items);
  const purchase = `${cart.begunAt} ${bought}`;
  return {
    /** Call this when the checkout opens: the phone may end the app while the user pays. */
    async begin(order: PayableOrder): Promise<InFlightTask<'payment'>> {
      const identity = await order.identity();
      const task = inFlight.begin('payment', { name: nameOfOrder(cart, origin), ...identity });
      await separateEarlierTries(client, task).catch(console.debug);
      return task;
    },
    /** Call this once the user knows the outcome. */
    end(task: InFlightTask<'payment'>, isPaid: boolean): void {
      settle(task, isPaid).catch(console.debug);
    },
    leave(order: PayableOrder): void {
      leftUnpaid.set(purchase, leftUnpaid.get(purchase) ?? order);
    },
    /**
     * Whether an earlier try of this purchase has been paid since. Reported only once: a user who proceeds again wants
     * another purchase.
     */
    async paidSince(): ReturnType<typeof earlierPayment> {
      const isPaid = (await leftUnpaid.get(purchase)?.isBoughtSince()) ?? false;
      if (isPaid) leftUnpaid.delete(purchase);
      const earlier = await earlierPayment(client, items);
      return isPaid ? 'paid' : earlier;
    },
    /** Whether the server has confirmed the payment. */
    confirm(result: CheckoutResult, order: PayableOrder): Promise<boolean> {
      const isConfirmed = tell(result, order).finally(
        () => unconfirmed.get(bought)?.isConfirmed === isConfirmed && unconfirmed.delete(bought),
      );
      unconfirmed.set(bought, { sipDate: cart.sipDate, isConfirmed });
      return atMostAMinute(isConfirmed);
    },
    /**
     * The same for an earlier payment of this purchase, if one is still being confirmed: paying again now would mean
     * paying twice. Its SIP may have another day.
     */
    earlier(): Unconfirmed | undefined {
      const earlier = unconfirmed.get(bought);
      return earlier && { ...earlier, isConfirmed: atMostAMinute(whileSessionLasts(earlier.isConfirmed)) };
    },
  };
}
