import type { ApolloClient } from '@apollo/client';
import { type InFlightTask, inFlight } from '@/app/inFlight/inFlight';
import { toastUntilKnown } from '@/app/messages/toastUntilKnown';
import { toast } from '@/platform/toast';
import type { ToastOptions } from '@/platform/toast/types';
import { withTimeout } from '@/services/withTimeout';
import { renewOrders } from '../renewOrders';
import { contentOf, type Items, idsSince, paymentOf } from './orderOutcome';
import { unreported } from './unreported';

// Follows payments whose outcome the app does not know: the phone ended the app while the user paid, or the user left
// the payment.

type PaymentTask = InFlightTask<'payment'>;

export const ORDER_PLACED = 'Your order is placed. You find it in your orders.';
/** For a payment that the bank refused or the user never made: unpaid orders expire overnight. */
export const NOT_PAID = 'The payment did not go through, so nothing was bought. You can try again.';
const BOUGHT_TWICE =
  'An earlier payment for the same has come through as well, so you have bought it twice. You find both in your orders.';
const RECEIVED = 'Your payment has been received.';
const UNPAID =
  'We have not heard of your payment yet. If your bank or your UPI app says that you have paid, please do not pay again: your order will show under your orders.';
const UNKNOWN =
  'We do not know yet whether your payment went through. Please look into your orders before you pay again.';

const LONGEST_READ_MS = 3000;

const isPayment = (task: InFlightTask): task is PaymentTask => task.kind === 'payment';

/** The task as it is stored now; undefined once the user has been told the outcome. */
export const untold = async ({ id }: PaymentTask | InFlightTask<'link'>) =>
  (await inFlight.interrupted()).find((task) => task.id === id);

/** Reads the task again, since a later try may have added the ids that tell the two orders apart. */
export async function outcomeOf(client: ApolloClient, task: PaymentTask) {
  const latest = await untold(task);
  const { items, earlier, own } = latest && isPayment(latest) ? latest.about : task.about;
  return paymentOf(client, items, Promise.resolve(earlier), own);
}

export type PaymentOutcome = Awaited<ReturnType<typeof paymentOf>>;

/**
 * The message about the outcome. There is none if this payment failed, but the user has bought the same in another try.
 */
function messageOf(task: InFlightTask, isPaid: boolean): ToastOptions | undefined {
  if (!isPayment(task)) return isPaid ? { text: RECEIVED, type: 'success' } : { text: NOT_PAID };
  if (task.about.isRepeated) return isPaid ? { text: BOUGHT_TWICE, buttonText: 'CLOSE', duration: 30_000 } : undefined;
  return isPaid ? { text: ORDER_PLACED, type: 'success' } : { text: NOT_PAID };
}

/** Tells the user the outcome as soon as it is known. Until then, they read once that it is not known yet. */
export async function tellPaymentOutcome(
  client: ApolloClient,
  task: PaymentTask | InFlightTask<'link'>,
  findOutcome: () => Promise<PaymentOutcome>,
): Promise<void> {
  const { name, isTold } = task.about;
  let outcome = 'unknown' as PaymentOutcome;
  const isSettled = async () => {
    outcome = await findOutcome();
    return outcome === 'paid' || outcome === 'refused';
  };
  const announce = async () => {
    const latest = await untold(task);
    if (!latest) return;
    const isPaid = outcome === 'paid';
    await settle(task, isPaid);
    const message = messageOf(latest, isPaid);
    if (!message) return;
    toast.show({ duration: 8000, ...message, text: `${name}: ${message.text}` });
    renewOrders(client);
  };
  if (await isSettled()) return announce();
  if (isTold) return;
  await inFlight.update(task, { isTold: true });
  if (await toastUntilKnown(`${name}: ${outcome === 'unpaid' ? UNPAID : UNKNOWN}`, isSettled)) await announce();
}

export const tellInterruptedPayment = (client: ApolloClient, task: PaymentTask): Promise<void> =>
  tellPaymentOutcome(client, task, () => outcomeOf(client, task));

const earlierTries = async (items: Items) =>
  (await inFlight.interrupted()).filter(isPayment).filter(({ about }) => contentOf(about.items) === contentOf(items));

/**
 * Whether the same purchase is already paid, or may still be. Each earlier try is reported only once: a user who
 * proceeds again wants another purchase.
 */
export async function earlierPayment(
  client: ApolloClient,
  items: Items,
): Promise<'paid' | 'unacknowledged' | undefined> {
  // Read first: while this function waits, the outcome of a try may be reported elsewhere, which removes it from the
  // store.
  const tries = await earlierTries(items);
  // The bank may have confirmed a payment while the server was unreachable.
  await unreported.report(client).catch(console.debug);
  let found: 'paid' | 'unacknowledged' | undefined;
  for (const task of tries) {
    const outcome = await outcomeOf(client, task);
    if (outcome === 'paid') found = outcome;
    if (outcome === 'paid' || outcome === 'refused') {
      await settle(task, outcome === 'paid');
      continue;
    }
    if (task.about.hasWarned) continue;
    await inFlight.update(task, { hasWarned: true });
    found ??= 'unacknowledged';
  }
  return found;
}

/**
 * An earlier try for the same may still be paid, for example by a request that waits in a UPI app, and its order may
 * only then appear in the history. So the ids of the new order are stored with all tries before the user can pay it.
 */
export async function separateEarlierTries(client: ApolloClient, task: PaymentTask): Promise<void> {
  const { about } = task;
  const tries = await earlierTries(about.items);
  if (tries.length === 0) return;
  const own = await withTimeout(idsSince(client, about.items, about.earlier), LONGEST_READ_MS).catch(() => undefined);
  // Without these ids, the new payment would be attributed to the earlier tries.
  if (!own?.length) return inFlight.forget(...tries);
  await inFlight.update(task, { own });
  for (const one of tries) await inFlight.update(one, { earlier: [...one.about.earlier, ...own] });
}

/** The user has bought this. If another try for the same is paid as well, it is a second purchase. */
export async function markTriesAsRepeated(items: Items): Promise<void> {
  for (const other of await earlierTries(items)) {
    await inFlight.update(other, { isTold: true, hasWarned: true, isRepeated: true });
  }
}

/** Call this once the user knows the outcome. */
export async function settle(task: PaymentTask | InFlightTask<'link'>, isPaid: boolean): Promise<void> {
  inFlight.forget(task);
  if (isPaid && isPayment(task)) await markTriesAsRepeated(task.about.items);
}
