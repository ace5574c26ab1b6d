import type { ApolloClient } from '@apollo/client';
import { type InFlightTask, inFlight } from '@/app/inFlight/inFlight';
import { whenSessionEnds } from '@/services/sessionSpan';
import { withTimeout } from '@/services/withTimeout';
import {
  contentOf,
  type Items,
  idsOf,
  isBoughtSince,
  type PaymentOutcome,
  paymentOf,
  type SentOrder,
} from './orderHistory';
import type { Ending, PaymentParams } from './types';
import { unreported } from './unreported';

// What the app knows of the user's tries to buy the same, so that nobody buys it twice by mistake. The functions stand in
// the order in which a purchase calls them.

type PaymentTask = InFlightTask<'payment'>;

/** The tries for one purchase since the app was started. */
interface Tries {
  lastPress?: PaymentParams;
  /** The first order since it was last bought. The user may pay it without the payment page, for example by its link. */
  unpaid?: SentOrder;
  /** The payment whose checkout has closed, while the app finds out how it ended. */
  payment?: { task: PaymentTask; sipDate: number; ending: Promise<Ending> };
  /** What the app last learned, and when by `performance.now()`: the phone's clock may be set back. */
  learned?: { is: 'bought' | 'inDoubt'; at: number };
}

/** By `contentOf`: another day for a SIP, or another way to pay, does not make it another purchase. */
const known = new Map<string, Tries>();
whenSessionEnds(() => known.clear());

function triesFor(items: Items): Tries {
  const tries = known.get(contentOf(items)) ?? {};
  known.set(contentOf(items), tries);
  return tries;
}

const learn = (items: Items, is: 'bought' | 'inDoubt') => {
  triesFor(items).learned = { is, at: performance.now() };
};

const triesAmong = (tasks: InFlightTask[], items: Items) =>
  tasks.filter((task) => task.kind === 'payment').filter(({ about }) => contentOf(about.items) === contentOf(items));

/** The tries that are stored since the app could not wait for their outcome: it was ended, or the user has left. */
const interruptedTries = async (items: Items) => triesAmong(await inFlight.interrupted(), items);

const storedTask = async ({ id }: Pick<InFlightTask, 'id'>) => (await inFlight.all()).find((task) => task.id === id);

/** The payment for the same that another press has to wait for. */
export const paymentUnderWay = (items: Items) => triesFor(items).payment;

/** Whether the app is finding out how a payment ended that includes this item, alone or in a pack. */
export const isBeingConfirmed = (item: Items): boolean =>
  [...known.values()].some(({ payment }) =>
    payment?.task.about.items.some((paid) => contentOf(paid) === contentOf(item)),
  );

/** Asks the server how the earlier tries have ended. Returns whether one of them may still be paid. */
async function learnFromServer(client: ApolloClient, items: Items): Promise<boolean> {
  // The bank may have confirmed a payment while the server was unreachable.
  await unreported.report(client).catch(console.debug);
  let isOpen = false;
  for (const task of await interruptedTries(items)) {
    const outcome = await outcomeOf(client, task);
    if (outcome === 'paid' || outcome === 'refused') await settle(task, outcome === 'paid');
    else isOpen ||= !task.about.isRepeated;
  }
  const { unpaid, learned } = triesFor(items);
  if (unpaid && (await isBoughtSince(client, unpaid))) await noteBought(items);
  // A payment from an earlier run of the app.
  else if (isOpen && !learned) learn(items, 'inDoubt');
  return isOpen;
}

/**
 * Whether the same is bought, or may still be, and the user of a payment page may not know it. `toldAt` is when that page
 * was opened, or last told them: a user who then proceeds wants another purchase.
 */
export async function findUntold(
  client: ApolloClient,
  items: Items,
  toldAt: number,
): Promise<'bought' | 'inDoubt' | undefined> {
  const isOpen = await learnFromServer(client, items);
  const { learned } = triesFor(items);
  if (!learned || learned.at <= toldAt) return undefined;
  return learned.is === 'bought' || isOpen ? learned.is : undefined;
}

/** If an earlier press leads to an order late, the user is not told of that. */
export function notePress(items: Items, press: PaymentParams): void {
  triesFor(items).lastPress = press;
}
export const isLastPress = (items: Items, press: PaymentParams): boolean => triesFor(items).lastPress === press;

const LONGEST_READ_MS = 3000;

/**
 * Call this before the user can pay a new order. An earlier try for the same may still be paid, for example by a request
 * that waits in a UPI app, and its order may only then appear in the history. So the ids of the new order are stored with
 * all tries. Returns these ids, if there are earlier tries.
 */
export async function noteOrder(
  client: ApolloClient,
  order: Pick<PaymentTask['about'], 'items' | 'earlier'>,
): Promise<string[] | undefined> {
  triesFor(order.items).unpaid ??= order;
  const tries = await interruptedTries(order.items);
  if (tries.length === 0) return undefined;
  const own = await withTimeout(idsOf(client, order), LONGEST_READ_MS).catch(() => []);
  if (own.length === 0) {
    // Without these ids, the new payment would be attributed to the earlier tries.
    inFlight.drop(...tries);
    return undefined;
  }
  for (const one of tries) await inFlight.update(one, { earlier: [...one.about.earlier, ...own] });
  return own;
}

/** Call this when the checkout has closed. Until the ending is known, another press for the same waits for it. */
export function follow(task: PaymentTask, sipDate: number, ending: Promise<Ending>): Promise<Ending> {
  const { items } = task.about;
  const tries = triesFor(items);
  const payment = { task, sipDate, ending };
  tries.payment = payment;
  void ending.then(({ is }) => {
    if (tries.payment === payment) tries.payment = undefined;
    if (is !== 'notPaid') learn(items, is === 'paid' ? 'bought' : is);
  });
  return ending;
}

/** Call this when the user is told the outcome. Returns the task as it was stored, or nothing if they knew already. */
export async function settle(task: Pick<InFlightTask, 'id'>, isPaid: boolean) {
  const latest = await storedTask(task);
  inFlight.forget(task);
  if (isPaid && latest?.kind === 'payment') await noteBought(latest.about.items);
  return latest;
}

/** Call this when the user is told that they have bought it. Another try that is paid as well is a second purchase. */
export async function noteBought(items: Items): Promise<void> {
  const tries = triesFor(items);
  tries.lastPress = undefined;
  tries.unpaid = undefined;
  learn(items, 'bought');
  for (const other of await interruptedTries(items)) {
    await inFlight.update(other, { isTold: true, isRepeated: true });
  }
}

/** Whether another try for the same may still be paid. Until then, the user must not read that they can try again. */
export const isStillOpen = async ({ id, about }: PaymentTask): Promise<boolean> =>
  triesAmong(await inFlight.open(), about.items).some((other) => other.id !== id && !other.about.isRepeated);

/** Reads the task again, since a later try may have added the ids that tell the two orders apart. */
export async function outcomeOf(client: ApolloClient, task: PaymentTask): Promise<PaymentOutcome> {
  const latest = await storedTask(task);
  const about = latest?.kind === 'payment' ? latest.about : task.about;
  // The ids of a later order are missing if its answer got lost. Whichever of the two is paid, the user has bought it.
  return paymentOf(client, about, about.own ? 'every' : 'some');
}
