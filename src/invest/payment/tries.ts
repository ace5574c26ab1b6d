import type { ApolloClient } from '@apollo/client';
import { type InFlightTask, inFlight } from '@/app/inFlight/inFlight';
import { whenSessionEnds } from '@/services/sessionSpan';
import { withTimeout } from '@/services/withTimeout';
import { contentOf, type Items, idsSince, isBoughtSince, type PaymentOutcome, paymentOf } from './orderOutcome';
import type { PaymentParams } from './types';
import { unreported } from './unreported';

// What the app knows of the user's tries to buy something, so that nobody buys it twice by mistake. A payment is also
// stored as a task in flight until the user is told its outcome, since the phone may end the app.

type PaymentTask = InFlightTask<'payment'>;

/** The tries for one purchase since the app was started. */
interface Tries {
  /** The last press of "Proceed to payment". If an earlier one leads to an order late, the user is not told of that. */
  press?: PaymentParams;
  /** The first order with a checkout. If the user left that, they may have paid since, for example by a link. */
  unpaid?: { earlier: readonly string[] };
  /** The payment that the server is confirming. */
  payment?: { task: PaymentTask; sipDate: number; isConfirmed: Promise<boolean> };
  /** When the app learned that it is bought. Users may have missed that on a page that was open before. */
  boughtAt?: number;
}

/** By `contentOf`: another day for a SIP, or another way to pay, does not make it another purchase. */
const known = new Map<string, Tries>();
whenSessionEnds(() => known.clear());

export function triesFor(items: Items): Tries {
  const tries = known.get(contentOf(items)) ?? {};
  known.set(contentOf(items), tries);
  return tries;
}

const LONGEST_READ_MS = 3000;

const storedTask = async ({ id }: Pick<InFlightTask, 'id'>) => (await inFlight.all()).find((task) => task.id === id);

/** The stored tries for the same that nothing in the running app waits for. */
const interruptedTries = async (items: Items) =>
  (await inFlight.interrupted())
    .filter((task) => task.kind === 'payment')
    .filter(({ about }) => contentOf(about.items) === contentOf(items));

/** Reads the task again, since a later try may have added the ids that tell the two orders apart. */
export async function outcomeOf(client: ApolloClient, task: PaymentTask): Promise<PaymentOutcome> {
  const latest = await storedTask(task);
  const { items, earlier, own } = latest?.kind === 'payment' ? latest.about : task.about;
  return paymentOf(client, items, earlier, own);
}

/**
 * An earlier try for the same may still be paid, for example by a request that waits in a UPI app, and its order may
 * only then appear in the history. So the ids of the new order are stored with all tries before the user can pay it.
 */
async function separateEarlierTries(client: ApolloClient, task: PaymentTask): Promise<void> {
  const { about } = task;
  const tries = await interruptedTries(about.items);
  if (tries.length === 0) return;
  const own = await withTimeout(idsSince(client, about.items, about.earlier), LONGEST_READ_MS).catch(() => undefined);
  // Without these ids, the new payment would be attributed to the earlier tries.
  if (!own?.length) return inFlight.forget(...tries);
  await inFlight.update(task, { own });
  for (const one of tries) await inFlight.update(one, { earlier: [...one.about.earlier, ...own] });
}

/** Call this when the checkout opens: the phone may end the app while the user pays. */
export async function beginPayment(client: ApolloClient, about: PaymentTask['about']): Promise<PaymentTask> {
  const task = inFlight.begin('payment', about);
  await separateEarlierTries(client, task).catch(console.debug);
  return task;
}

/** Call this when the user is told that they have bought it. Another try that is paid as well is a second purchase. */
export async function noteBought(items: Items): Promise<void> {
  known.set(contentOf(items), { boughtAt: Date.now() });
  for (const other of await interruptedTries(items)) {
    await inFlight.update(other, { isTold: true, hasWarned: true, isRepeated: true });
  }
}

/** Call this when the user is told the outcome. Returns the task as it was stored, or nothing if they knew already. */
export async function settle(task: PaymentTask | InFlightTask<'link'>, isPaid: boolean) {
  const latest = await storedTask(task);
  inFlight.forget(task);
  if (isPaid && latest?.kind === 'payment') await noteBought(latest.about.items);
  return latest;
}

/**
 * Whether the same is bought, or may still be, and a user who has the payment page open since `openedAt` may not know
 * it. Each try is reported only once: a user who proceeds again wants another purchase.
 */
export async function findEarlierTry(
  client: ApolloClient,
  items: Items,
  openedAt: number,
): Promise<'bought' | 'unacknowledged' | undefined> {
  // The bank may have confirmed a payment while the server was unreachable.
  await unreported.report(client).catch(console.debug);
  let isOpen = false;
  for (const task of await interruptedTries(items)) {
    const outcome = await outcomeOf(client, task);
    if (outcome === 'paid' || outcome === 'refused') await settle(task, outcome === 'paid');
    else if (!task.about.hasWarned) {
      await inFlight.update(task, { hasWarned: true });
      isOpen = true;
    }
  }
  const { unpaid } = triesFor(items);
  if (unpaid && (await isBoughtSince(client, items, unpaid.earlier))) await noteBought(items);
  const { boughtAt = 0 } = triesFor(items);
  if (boughtAt < openedAt) return isOpen ? 'unacknowledged' : undefined;
  known.delete(contentOf(items));
  return 'bought';
}
