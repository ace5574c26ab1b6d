import type { ApolloClient } from '@apollo/client';
import type { InFlightTask } from '@/app/inFlight/inFlight';
import { GetOrderHistoryDocument } from '@/invest/documents.generated';
import { tellPaymentOutcome } from '@/invest/payment/interruptedPayments';
import type { PaymentOutcome } from '@/invest/payment/orderHistory';
import { getReadableDate } from '@/services/dates';
import { GetSipOrdersV2Document } from './sips/documents.generated';
import { isSameSip } from './sips/sipRules';

async function outcomeOf(
  client: ApolloClient,
  { of, id, productId, lastPaid }: InFlightTask<'link'>['about'],
): Promise<PaymentOutcome> {
  const fetchPolicy = 'no-cache';
  if (of === 'order') {
    const { data } = await client.query({ query: GetOrderHistoryDocument, fetchPolicy });
    const order = data?.orderHistory?.find(({ orderItems }) => orderItems.some(({ externalId }) => externalId === id));
    return order?.paymentStatus === 'PAID' ? 'paid' : 'unpaid';
  }
  const { data } = await client.query({ query: GetSipOrdersV2Document, fetchPolicy });
  const sip = data?.sipOrdersV2?.sips?.find((one) => isSameSip({ sipExternalId: id, productId }, one));
  // After the date of the instalment, the upcoming one is already the next, so the last payment is checked, too.
  const isPaidSince = lastPaid !== undefined && getReadableDate(sip?.lastPaidDate) > getReadableDate(lastPaid);
  return sip?.upcomingSipPaid || isPaidSince ? 'paid' : 'unpaid';
}

/**
 * Tells the user whether an order or an instalment was paid, if the phone ended the app while they were on its payment
 * page.
 */
export const tellInterruptedLink = (client: ApolloClient, task: InFlightTask<'link'>): Promise<void> =>
  tellPaymentOutcome(client, task, () => outcomeOf(client, task.about), { paid: 'Your payment has been received.' });
