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

export type Ending = 'paid' | 'notPaid' | 'inDoubt';

/** The tries for one purchase since the app was started. */
interface Tries {
  /** The last press of "Proceed to payment". If an earlier one leads to an order late, the user is not told of that. */
  press?: PaymentParams;
  /** The first order with a checkout. If the user left that, they may have paid since, for example by a link. */
  unpaid?: { earlier: readonly string[] };
  /** The payment whose checkout has closed, while the app finds out how it ended. */
  payment?: { task: PaymentTask; sipDate: number; ending: Promise<Ending> };
  /** When the app last learned that it is bought, by `performance.now()`: the phone's clock may be set back. */
  boughtAt?: number;
  /** When it last learned that a payment may still go through. */
  inDoubtAt?: number;
}

/** By `contentOf`: another day for a SIP, or another way to pay, does not make it another purchase. */
const known = new Map<string, Tries>();
whenSessionEnds(() => known.clear());

export function triesFor(items: Items): Tries {
  const tries = known.get(contentOf(items)) ?? {};
  known.set(contentOf(items), tries);
  return tries;
}

/** Whether the app is finding out how a payment ended that includes this item, alone or in a pack. */
export const isBeingConfirmed = (item: Items): boolean =>
  [...known.values()].some(({ payment }) =>
    payment?.task.about.items.some((paid) => contentOf(paid) === contentOf(item)),
  );

/** Call this when the checkout has closed. Until the ending is known, another press for the same waits for it. */
export function follow(task: PaymentTask, sipDate: number, ending: Promise<Ending>): Promise<Ending> {
  const tries = triesFor(task.about.items);
  const payment = { task, sipDate, ending };
  tries.payment = payment;
  void ending.then((end) => {
    if (tries.payment === payment) tries.payment = undefined;
    if (end === 'paid') tries.boughtAt = performance.now();
    if (end === 'inDoubt') tries.inDoubtAt = performance.now();
  });
  return ending;
}

const LONGEST_READ_MS = 3000;

const storedTask = async ({ id }: Pick<InFlightTask, 'id'>) => (await inFlight.all()).find((task) => task.id === id);

/** The stored tries for the same that nothing in the running app waits for. */
const interruptedTries = async (items: Items) =>
  (await inFlight.interrupted())
    .filter((task) => task.kind === 'payment')
    .filter(({ about }) => contentOf(about.items) === contentOf(items));

/** Whether another try for the same may still be paid. Until then, the user must not read that they can try again. */
export const isStillOpen = async (items: Items): Promise<boolean> =>
  (await interruptedTries(items)).some(({ about }) => !about.isRepeated);

/** Reads the task again, since a later try may have added the ids that tell the two orders apart. */
export async function outcomeOf(client: ApolloClient, task: PaymentTask): Promise<PaymentOutcome> {
  const latest = await storedTask(task);
  const { items, earlier, own } = latest?.kind === 'payment' ? latest.about : task.about;
  // The ids of a later order are missing if its answer got lost. Whichever of the two is paid, the user has bought it.
  if (!own && (await isBoughtSince(client, items, earlier))) return 'paid';
  return paymentOf(client, items, earlier, own);
}

/**
 * An earlier try for the same may still be paid, for example by a request that waits in a UPI app, and its order may
 * only then appear in the history. So the ids of the new order are stored with all tries before the user can pay it.
 * Returns these ids, if there are earlier tries.
 */
export async function separateEarlierTries(
  client: ApolloClient,
  { items, earlier }: Pick<PaymentTask['about'], 'items' | 'earlier'>,
): Promise<string[] | undefined> {
  const tries = await interruptedTries(items);
  if (tries.length === 0) return undefined;
  const own = await withTimeout(idsSince(client, items, earlier), LONGEST_READ_MS).catch(() => []);
  if (own.length === 0) {
    // Without these ids, the new payment would be attributed to the earlier tries.
    inFlight.drop(...tries);
    return undefined;
  }
  for (const one of tries) await inFlight.update(one, { earlier: [...one.about.earlier, ...own] });
  return own;
}

/** Call this when the user is told that they have bought it. Another try that is paid as well is a second purchase. */
export async function noteBought(items: Items): Promise<void> {
  Object.assign(triesFor(items), { press: undefined, unpaid: undefined, boughtAt: performance.now() });
  for (const other of await interruptedTries(items)) {
    await inFlight.update(other, { isTold: true, isRepeated: true });
  }
}

/** Call this when the user is told the outcome. Returns the task as it was stored, or nothing if they knew already. */
export async function settle(task: Pick<InFlightTask, 'id'>, isPaid: boolean) {
  const latest = await storedTask(task);
  inFlight.forget(task);
  if (isPaid && latest?.kind === 'payment') await noteBought(latest.about.items);
  return latest;
}

/**
 * Whether the same is bought, or may still be, and the user of a payment page may not know it. `toldAt` is when
 * that page was opened, or last told them: a user who then proceeds wants another purchase. Each page keeps its own, since
 * the user may have left another page that found out the same.
 */
export async function findEarlierTry(
  client: ApolloClient,
  items: Items,
  toldAt: { current: number },
): Promise<'bought' | 'inDoubt' | undefined> {
  // The bank may have confirmed a payment while the server was unreachable.
  await unreported.report(client).catch(console.debug);
  const tries = triesFor(items);
  let isOpen = false;
  for (const task of await interruptedTries(items)) {
    const outcome = await outcomeOf(client, task);
    if (outcome === 'paid' || outcome === 'refused') await settle(task, outcome === 'paid');
    else if (!task.about.isRepeated) {
      isOpen = true;
      // Not known yet for a payment from an earlier run of the app.
      tries.inDoubtAt ??= performance.now();
    }
  }
  if (tries.unpaid && (await isBoughtSince(client, items, tries.unpaid.earlier))) await noteBought(items);
  const isNews = (at = 0) => at > toldAt.current;
  const found = isNews(tries.boughtAt) ? 'bought' : isOpen && isNews(tries.inDoubtAt) ? 'inDoubt' : undefined;
  toldAt.current = performance.now();
  return found;
}
