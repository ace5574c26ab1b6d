import type { ApolloClient } from '@apollo/client';
import type { InFlightTask } from '@/app/inFlight/inFlight';
import { tellUnknown } from '@/app/inFlight/tellUnknown';
import { toast } from '@/platform/toast';
import type { ToastOptions } from '@/platform/toast/types';
import { renewOrders } from '../renewOrders';
import { type PaymentOutcome, purchaseOf } from './orderHistory';
import { isStillOpen, outcomeOf, settle } from './tries';

// Tells the user the outcome of payments that the app could not wait for: the phone ended the app, or the user left the
// payment.

type PaymentTask = InFlightTask<'payment'>;

export const ORDER_PLACED = 'Your order is placed. You find it in your orders.';
/** For a payment that the bank refused or the user never made: unpaid orders expire overnight. */
export const NOT_PAID = 'The payment did not go through, so nothing was bought. You can try again.';
const BOUGHT_TWICE =
  'An earlier payment for the same has come through as well, so you have bought it twice. You find both in your orders.';
const UNPAID =
  'We have not heard of your payment yet. If your bank or your UPI app says that you have paid, please do not pay again: your order will show under your orders.';
const UNKNOWN =
  'We do not know yet whether your payment went through. Please look into your orders before you pay again.';

type Texts = Record<PaymentOutcome, string>;
const TEXTS: Texts = { paid: ORDER_PLACED, refused: NOT_PAID, unpaid: UNPAID, unknown: UNKNOWN };

/** What to say about a known outcome. Users who may still buy it by another try need not know that this one failed. */
async function messageOf(task: InFlightTask, isPaid: boolean, texts: Texts): Promise<ToastOptions | undefined> {
  const payment = task.kind === 'payment' ? task.about : undefined;
  if (payment?.isRepeated) return isPaid ? { text: BOUGHT_TWICE, buttonText: 'CLOSE', duration: 30_000 } : undefined;
  if (isPaid) return { text: texts.paid, type: 'success' };
  return task.kind === 'payment' && (await isStillOpen(task)) ? undefined : { text: texts.refused };
}

/** Tells the user the outcome if it is known. Until then, they read once that it is not known yet. */
export async function tellPaymentOutcome(
  client: ApolloClient,
  task: InFlightTask<'payment' | 'link' | 'order'>,
  findOutcome: () => Promise<PaymentOutcome>,
  ownTexts?: Partial<Texts>,
): Promise<void> {
  const texts = { ...TEXTS, ...ownTexts };
  const { name } = task.about;
  const about = task.kind === 'payment' ? purchaseOf(task.about.items) : task.id;
  const outcome = await findOutcome().catch((): PaymentOutcome => 'unknown');
  if (outcome === 'unpaid' || outcome === 'unknown') return tellUnknown(task, `${name}: ${texts[outcome]}`, about);
  const isPaid = outcome === 'paid';
  const latest = await settle(task, isPaid);
  const message = latest && (await messageOf(latest, isPaid, texts));
  if (!message) return;
  toast.show({ duration: 8000, ...message, about, text: `${name}: ${message.text}` });
  renewOrders(client);
}

export const tellInterruptedPayment = (client: ApolloClient, task: PaymentTask): Promise<void> =>
  tellPaymentOutcome(client, task, () => outcomeOf(client, task));
