import type { ApolloClient } from '@apollo/client';
import { type InFlightTask, inFlight } from '@/app/inFlight/inFlight';
import { tellInterruptedPayment } from '@/invest/payment/interruptedPayments';
import { unreported } from '@/invest/payment/unreported';
import { toast } from '@/platform/toast';

/** Reports what the bank has confirmed but the server may not know yet. */
export const reportPayments = (client: ApolloClient) => unreported.report(client);

async function tell(client: ApolloClient, task: InFlightTask): Promise<void> {
  if (task.kind === 'payment') return tellInterruptedPayment(client, task);
  if (task.kind === 'order') return (await import('@/portfolio/interruptedOrder')).tellInterruptedOrder(client, task);
  if (task.kind === 'link') return (await import('@/portfolio/interruptedLink')).tellInterruptedLink(client, task);
  if (task.kind === 'filing' || task.kind === 'eVerification') {
    return (await import('@/filing/interruptedFiling')).tellInterruptedFiling(task);
  }
  if (task.kind === 'reading') return (await import('@/filing/interruptedReading')).tellInterruptedReading(task);
  if (task.kind === 'mandate') {
    const { notAsked: text, purchase: about } = task.about;
    toast.show({ text, about, buttonText: 'CLOSE', duration: 30_000 });
  } else if (!(await (await import('@/tax/filingPlans/planPayment')).tellIfPaid(task.about))) return;
  inFlight.forget(task);
}

export const tellInterrupted = (client: ApolloClient, interrupted: InFlightTask[]) =>
  Promise.all(interrupted.map((task) => tell(client, task)));
