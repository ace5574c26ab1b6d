import type { ApolloClient } from '@apollo/client';
import { type Errand, errands } from '@/app/errands/errands';
import { tellDoubt } from '@/app/telling/tellDoubt';
import { toast } from '@/platform/toast';
import type { ToastOptions } from '@/platform/toast/types';
import { inTime } from '@/services/inTime';
import { renewOrders } from '../renewOrders';
import { idsSince, paymentOf } from './orderOutcome';
import { unreported } from './unreported';

// Payments of which the app has not heard how they went: the phone has ended it meanwhile, or their user has left them.

type CutOff = Errand<'payment'>;

export const ORDER_PLACED = 'Your order is placed. You find it in your orders.';
/** Refused by the bank, or never made: the day's orders lapse overnight. */
export const NOT_PAID = 'The payment did not go through, so nothing was bought. You can try again.';
const BOUGHT_TWICE =
  'An earlier payment for the same has come through as well, so you have bought it twice. You find both in your orders.';
const RECEIVED = 'Your payment has been received.';
const UNHEARD =
  'We have not heard of your payment yet. If your bank or your UPI app says that you have paid, please do not pay again: your order will show under your orders.';
const UNKNOWN =
  'We do not know yet whether your payment went through. Please look into your orders before you pay again.';

const LONGEST_READ_MS = 3000;

const isPayment = (errand: Errand): errand is CutOff => errand.kind === 'payment';

/** As it stands by now; nothing once another press has told the user how it ended. */
export const untold = async ({ id }: CutOff | Errand<'link'>) =>
  (await errands.cutOff()).find((errand) => errand.id === id);

/** Another try for the same may have been told from it since. */
export async function outcomeOf(client: ApolloClient, errand: CutOff) {
  const known = await untold(errand);
  const { items, earlier, own } = known && isPayment(known) ? known.about : errand.about;
  return paymentOf(client, items, Promise.resolve(earlier), own);
}

export type PaymentOutcome = Awaited<ReturnType<typeof paymentOf>>;

/** What tells an end; nothing where nobody misses that payment, since the same is bought. */
function wordOf(errand: Errand, isPaid: boolean): ToastOptions | undefined {
  if (!isPayment(errand)) return isPaid ? { text: RECEIVED, type: 'success' } : { text: NOT_PAID };
  if (errand.about.isRepeated)
    return isPaid ? { text: BOUGHT_TWICE, buttonText: 'CLOSE', duration: 30_000 } : undefined;
  return isPaid ? { text: ORDER_PLACED, type: 'success' } : { text: NOT_PAID };
}

/** Tells how it ended whenever that is known, and once that it is not. */
export async function tellPaymentOf(
  client: ApolloClient,
  errand: CutOff | Errand<'link'>,
  look: () => Promise<PaymentOutcome>,
): Promise<void> {
  const { name, isTold } = errand.about;
  let outcome = 'unknown' as PaymentOutcome;
  const isSettled = async () => {
    outcome = await look();
    return outcome === 'paid' || outcome === 'refused';
  };
  const tellEnd = async () => {
    const known = await untold(errand);
    if (!known) return;
    const isPaid = outcome === 'paid';
    await settle(errand, isPaid);
    const word = wordOf(known, isPaid);
    if (!word) return;
    toast.show({ duration: 8000, ...word, text: `${name}: ${word.text}` });
    renewOrders(client);
  };
  if (await isSettled()) return tellEnd();
  if (isTold) return;
  await errands.note(errand, { isTold: true });
  if (await tellDoubt(`${name}: ${outcome === 'unpaid' ? UNHEARD : UNKNOWN}`, isSettled)) await tellEnd();
}

export const tellCutOffPayment = (client: ApolloClient, errand: CutOff): Promise<void> =>
  tellPaymentOf(client, errand, () => outcomeOf(client, errand));

const earlierTries = async (bought: string) =>
  (await errands.cutOff()).filter(isPayment).filter(({ about }) => about.bought === bought);

/** Whether the same is paid already, or may be. Says each once: who asks again wants another one. */
export async function earlierPayment(client: ApolloClient, bought: string): Promise<'paid' | 'unheard' | undefined> {
  // Whoever follows one of them may tell its end meanwhile: this press is about them all the same.
  const tries = await earlierTries(bought);
  // The bank may have agreed to it, and the server be in reach only now.
  await unreported.report(client).catch(console.debug);
  let found: 'paid' | 'unheard' | undefined;
  for (const errand of tries) {
    const outcome = await outcomeOf(client, errand);
    if (outcome === 'paid') found = outcome;
    if (outcome === 'paid' || outcome === 'refused') {
      await settle(errand, outcome === 'paid');
      continue;
    }
    if (errand.about.hasWarned) continue;
    await errands.note(errand, { hasWarned: true });
    found ??= 'unheard';
  }
  return found;
}

/**
 * What the user had tried before may be paid all the same, as by a request that still waits in a UPI app. The history
 * may list its order only then, so the one of this try is told from it before that can be paid.
 */
export async function setTriesApart(client: ApolloClient, errand: CutOff): Promise<void> {
  const { about } = errand;
  const tries = await earlierTries(about.bought);
  if (tries.length === 0) return;
  const own = await inTime(idsSince(client, about.items, about.earlier), LONGEST_READ_MS).catch(() => undefined);
  // This payment would be taken for theirs.
  if (!own?.length) return errands.forget(...tries);
  await errands.note(errand, { own });
  for (const one of tries) await errands.note(one, { earlier: [...one.about.earlier, ...own] });
}

/** Whatever else the user had tried for what they have bought is a second purchase. */
export async function noteBought(bought: string): Promise<void> {
  for (const other of await earlierTries(bought)) {
    await errands.note(other, { isTold: true, hasWarned: true, isRepeated: true });
  }
}

/** The user knows how it ended. */
export async function settle(errand: CutOff | Errand<'link'>, isPaid: boolean): Promise<void> {
  errands.forget(errand);
  if (isPaid && isPayment(errand)) await noteBought(errand.about.bought);
}
