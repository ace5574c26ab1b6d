import type { ApolloClient } from '@apollo/client';
import { type InFlightTask, inFlight } from '@/app/inFlight/inFlight';
import { toastUntilKnown } from '@/app/messages/toastUntilKnown';
import { toast } from '@/platform/toast';
import type { ToastOptions } from '@/platform/toast/types';
import { withTimeout } from '@/services/withTimeout';
import { renewOrders } from '../renewOrders';
import { idsSince, paymentOf } from './orderOutcome';
import { unreported } from './unreported';

// Payments of which the app has not heard how they went: the phone has ended it meanwhile, or their user has left them.

type PaymentTask = InFlightTask<'payment'>;

export const ORDER_PLACED = 'Your order is placed. You find it in your orders.';
/** Refused by the bank, or never made: the day's orders lapse overnight. */
export const NOT_PAID = 'The payment did not go through, so nothing was bought. You can try again.';
const BOUGHT_TWICE =
  'An earlier payment for the same has come through as well, so you have bought it twice. You find both in your orders.';
const RECEIVED = 'Your payment has been received.';
const NOT_CONFIRMED =
  'We have not heard of your payment yet. If your bank or your UPI app says that you have paid, please do not pay again: your order will show under your orders.';
const UNKNOWN =
  'We do not know yet whether your payment went through. Please look into your orders before you pay again.';

const LONGEST_READ_MS = 3000;

const isPayment = (task: InFlightTask): task is PaymentTask => task.kind === 'payment';

/** As it stands by now; nothing once another press has told the user how it ended. */
export const untold = async ({ id }: PaymentTask | InFlightTask<'link'>) =>
  (await inFlight.interrupted()).find((task) => task.id === id);

/** Another try for the same may have been told from it since. */
export async function outcomeOf(client: ApolloClient, task: PaymentTask) {
  const latest = await untold(task);
  const { items, earlier, own } = latest && isPayment(latest) ? latest.about : task.about;
  return paymentOf(client, items, Promise.resolve(earlier), own);
}

export type PaymentOutcome = Awaited<ReturnType<typeof paymentOf>>;

/** What tells an end; nothing where nobody misses that payment, since the same is bought. */
function messageOf(task: InFlightTask, isPaid: boolean): ToastOptions | undefined {
  if (!isPayment(task)) return isPaid ? { text: RECEIVED, type: 'success' } : { text: NOT_PAID };
  if (task.about.isRepeated) return isPaid ? { text: BOUGHT_TWICE, buttonText: 'CLOSE', duration: 30_000 } : undefined;
  return isPaid ? { text: ORDER_PLACED, type: 'success' } : { text: NOT_PAID };
}

/** Tells how it ended whenever that is known, and once that it is not. */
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
  const tellOutcome = async () => {
    const latest = await untold(task);
    if (!latest) return;
    const isPaid = outcome === 'paid';
    await settle(task, isPaid);
    const message = messageOf(latest, isPaid);
    if (!message) return;
    toast.show({ duration: 8000, ...message, text: `${name}: ${message.text}` });
    renewOrders(client);
  };
  if (await isSettled()) return tellOutcome();
  if (isTold) return;
  await inFlight.update(task, { isTold: true });
  if (await toastUntilKnown(`${name}: ${outcome === 'unpaid' ? NOT_CONFIRMED : UNKNOWN}`, isSettled))
    await tellOutcome();
}

export const tellInterruptedPayment = (client: ApolloClient, task: PaymentTask): Promise<void> =>
  tellPaymentOutcome(client, task, () => outcomeOf(client, task));

const earlierTries = async (bought: string) =>
  (await inFlight.interrupted()).filter(isPayment).filter(({ about }) => about.bought === bought);

/** Whether the same is paid already, or may be. Says each once: who asks again wants another one. */
export async function earlierPayment(client: ApolloClient, bought: string): Promise<'paid' | 'unheard' | undefined> {
  // Whoever follows one of them may tell its end meanwhile: this press is about them all the same.
  const tries = await earlierTries(bought);
  // The bank may have agreed to it, and the server be in reach only now.
  await unreported.report(client).catch(console.debug);
  let found: 'paid' | 'unheard' | undefined;
  for (const task of tries) {
    const outcome = await outcomeOf(client, task);
    if (outcome === 'paid') found = outcome;
    if (outcome === 'paid' || outcome === 'refused') {
      await settle(task, outcome === 'paid');
      continue;
    }
    if (task.about.hasWarned) continue;
    await inFlight.update(task, { hasWarned: true });
    found ??= 'unheard';
  }
  return found;
}

/**
 * What the user had tried before may be paid all the same, as by a request that still waits in a UPI app. The history
 * may list its order only then, so the one of this try is told from it before that can be paid.
 */
export async function separateEarlierTries(client: ApolloClient, task: PaymentTask): Promise<void> {
  const { about } = task;
  const tries = await earlierTries(about.bought);
  if (tries.length === 0) return;
  const own = await withTimeout(idsSince(client, about.items, about.earlier), LONGEST_READ_MS).catch(() => undefined);
  // This payment would be taken for theirs.
  if (!own?.length) return inFlight.forget(...tries);
  await inFlight.update(task, { own });
  for (const one of tries) await inFlight.update(one, { earlier: [...one.about.earlier, ...own] });
}

/** Whatever else the user had tried for what they have bought is a second purchase. */
export async function markTriesAsRepeated(bought: string): Promise<void> {
  for (const other of await earlierTries(bought)) {
    await inFlight.update(other, { isTold: true, hasWarned: true, isRepeated: true });
  }
}

/** The user knows how it ended. */
export async function settle(task: PaymentTask | InFlightTask<'link'>, isPaid: boolean): Promise<void> {
  inFlight.forget(task);
  if (isPaid && isPayment(task)) await markTriesAsRepeated(task.about.bought);
}
