import type { ApolloClient } from '@apollo/client';
import { type Errand, errands } from '@/app/errands';
import { tellDoubt } from '@/app/tellDoubt';
import { toast } from '@/platform/toast';
import { GetOrderHistoryDocument } from '../documents.generated';
import { paymentOf } from './orderOutcome';

// Payments during which the phone has ended the app: nobody has told it how they went.

type CutOff = Errand<'payment'>;

export const ORDER_PLACED = 'Your order is placed. You find it in your orders.';
const RECEIVED = 'Your payment has been received.';
const UNHEARD =
  'We have not heard of your payment yet. If your bank or your UPI app says that you have paid, please do not pay again: your order will show under your orders.';
const UNKNOWN =
  'We do not know yet whether your payment went through. Please look into your orders before you pay again.';

const isPayment = (errand: Errand): errand is CutOff => errand.kind === 'payment';

const outcomeOf = (client: ApolloClient, { about }: CutOff) =>
  paymentOf(client, about.items, Promise.resolve(about.earlier));

export type PaymentOutcome = Awaited<ReturnType<typeof paymentOf>>;

/** Tells that it is paid whenever that is known, and once that it is not. */
export async function tellPaymentOf(
  client: ApolloClient,
  errand: CutOff | Errand<'link'>,
  look: () => Promise<PaymentOutcome>,
): Promise<void> {
  const { name, isTold } = errand.about;
  const tellPaid = async () => {
    // Another press may have told it meanwhile.
    if (!(await errands.cutOff()).some(({ id }) => id === errand.id)) return;
    errands.forget(errand);
    const text = errand.kind === 'payment' ? ORDER_PLACED : RECEIVED;
    toast.show({ text: `${name}: ${text}`, type: 'success', duration: 8000 });
    client.refetchQueries({ include: [GetOrderHistoryDocument] }).catch(console.debug);
  };
  const outcome = await look();
  if (outcome === 'paid') return tellPaid();
  if (isTold) return;
  await errands.note(errand, { isTold: true });
  const isPaid = async () => (await look()) === 'paid';
  if (await tellDoubt(`${name}: ${outcome === 'unpaid' ? UNHEARD : UNKNOWN}`, isPaid)) await tellPaid();
}

export const tellCutOffPayment = (client: ApolloClient, errand: CutOff): Promise<void> =>
  tellPaymentOf(client, errand, () => outcomeOf(client, errand));

/** Whether the same is paid already, or may be. Says each once: who asks again wants another one. */
export async function earlierPayment(client: ApolloClient, bought: string): Promise<'paid' | 'unheard' | undefined> {
  const same = (await errands.cutOff()).filter(isPayment).find(({ about }) => about.bought === bought);
  if (!same) return undefined;
  if ((await outcomeOf(client, same)) === 'paid') {
    errands.forget(same);
    return 'paid';
  }
  if (same.about.hasWarned) return undefined;
  await errands.note(same, { hasWarned: true });
  return 'unheard';
}
