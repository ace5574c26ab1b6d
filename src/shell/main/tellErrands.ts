import type { ApolloClient } from '@apollo/client';
import { type Errand, errands } from '@/app/errands/errands';
import { tellCutOffPayment } from '@/invest/payment/cutOffPayments';
import { unreported } from '@/invest/payment/unreported';
import { toast } from '@/platform/toast';

/** The server may not have heard yet what the bank has agreed to. */
export const reportPayments = (client: ApolloClient) => unreported.report(client);

async function tell(client: ApolloClient, errand: Errand): Promise<void> {
  if (errand.kind === 'payment') return tellCutOffPayment(client, errand);
  if (errand.kind === 'link') return (await import('@/portfolio/cutOffLink')).tellCutOffLink(client, errand);
  if (errand.kind === 'filing' || errand.kind === 'eVerification') {
    return (await import('@/filing/cutOffFiling')).tellCutOffFiling(errand);
  }
  if (errand.kind === 'reading') return (await import('@/filing/cutOffReading')).tellCutOffReading(errand);
  if (errand.kind === 'mandate') toast.show({ text: errand.about.notAsked, buttonText: 'CLOSE', duration: 30_000 });
  else if (!(await (await import('@/tax/filingPlans/planPayment')).tellIfPaid(errand.about))) return;
  errands.forget(errand);
}

export const tellErrands = (client: ApolloClient, cutOff: Errand[]) =>
  Promise.all(cutOff.map((errand) => tell(client, errand)));
