import { useApolloClient } from '@apollo/client/react';
import { type InFlightTask, inFlight } from '@/app/inFlight/inFlight';
import { useSendOnce } from '@/app/sending/useSendOnce';
import type { CheckoutResult } from '@/platform/gateway/types';
import { pause, whenSessionEnds, whileSessionLasts } from '@/services/sessionSpan';
import { ProcessPaymentDocument } from '../documents.generated';
import { earlierPayment, separateEarlierTries, settle } from './interruptedPayments';
import { contentOfPurchase, nameOfOrder } from './orderRules';
import type { Purchase } from './types';
import { unreported } from './unreported';
import type { PayableOrder } from './usePlacing';

const SECOND_TRY_MS = 3000;
const LONGEST_WAIT_MS = 60_000;

/** Payments of which the server is still being told, by what was bought. */
const unconfirmed = new Map<string, Promise<boolean>>();

/** The first order of a purchase whose checkout was left: a UPI app or the list of orders may have paid it since. */
const leftUnpaid = new Map<string, PayableOrder>();

whenSessionEnds(() => {
  unconfirmed.clear();
  leftUnpaid.clear();
});

/** The server is told on, but nobody is kept waiting for longer. */
const atMostAMinute = (confirmation: Promise<boolean>) =>
  Promise.race([confirmation, pause(LONGEST_WAIT_MS).then(() => false)]);

const reportOf = (result: CheckoutResult, { useCase }: PayableOrder) => ({
  paymentId: result.razorpay_payment_id,
  orderId: result.razorpay_order_id,
  signature: result.razorpay_signature,
  useCase,
});

/** Tells the server of a payment, until it has heard of it or says that it can't confirm it. */
export function useConfirmation({ cart, origin }: Pick<Purchase, 'cart' | 'origin'>) {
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
      // The money has left the account, so a single "no" is not taken for the last word.
      await pause(SECOND_TRY_MS);
      outcome = await send(result, order);
    }
    const isHeardOf = outcome.is === 'done' || (await order.payment()) === 'paid';
    if (isHeardOf) void unreported.settle(paymentId);
    else unreported.leave(paymentId);
    return isHeardOf;
  };

  const bought = () => contentOfPurchase(origin, cart);
  const purchase = () => `${cart.begunAt} ${bought()}`;
  return {
    /** As the checkout opens, where the phone may end the app. */
    async begin(order: PayableOrder): Promise<InFlightTask<'payment'>> {
      const identity = await order.identity();
      const task = inFlight.begin('payment', { name: nameOfOrder(cart, origin), bought: bought(), ...identity });
      await separateEarlierTries(client, task).catch(console.debug);
      return task;
    },
    /** The user knows how it ended. */
    end(task: InFlightTask<'payment'>, isPaid: boolean): void {
      settle(task, isPaid).catch(console.debug);
    },
    leave(order: PayableOrder): void {
      leftUnpaid.set(purchase(), leftUnpaid.get(purchase()) ?? order);
    },
    /** Whether an earlier try of this purchase is paid after all. Says so once: who asks again wants another one. */
    async paidSince(): ReturnType<typeof earlierPayment> {
      const isPaid = (await leftUnpaid.get(purchase())?.isBoughtSince()) ?? false;
      if (isPaid) leftUnpaid.delete(purchase());
      const earlier = await earlierPayment(client, bought());
      return isPaid ? 'paid' : earlier;
    },
    /** Whether the server knows that it is paid. */
    confirm(result: CheckoutResult, order: PayableOrder): Promise<boolean> {
      const confirmation = tell(result, order).finally(
        () => unconfirmed.get(bought()) === confirmation && unconfirmed.delete(bought()),
      );
      unconfirmed.set(bought(), confirmation);
      return atMostAMinute(confirmation);
    },
    /** The same for an earlier payment of the same purchase: whoever pays again meanwhile would pay twice. */
    earlier(): Promise<boolean> | undefined {
      const confirmation = unconfirmed.get(bought());
      return confirmation && atMostAMinute(whileSessionLasts(confirmation));
    },
  };
}
