import type { ApolloClient } from '@apollo/client';
import { ProcessMandateDocument } from '@/api/documents/mandates.generated';
import { AnsweredError, readFailure } from '@/api/failure';
import { unreported } from '@/invest/payment/unreported';
import type { OpenMandate } from './openMandates';

/** A mandate that is set up. */
export interface Completed {
  externalId?: string | null;
}

/** Has the server complete a mandate that the bank has approved. */
export async function complete(
  client: ApolloClient,
  { state, useCase }: OpenMandate,
): Promise<Completed | null | undefined> {
  if (state.is !== 'approved') throw new Error('The app does not know whether the bank has approved the mandate');
  const { paymentId } = state;
  try {
    const { data } = await client.mutate({ mutation: ProcessMandateDocument, variables: { paymentId, useCase } });
    void unreported.settle(paymentId);
    return data?.processMandate;
  } catch (error) {
    if (readFailure(error).kind === 'refused') {
      void unreported.settle(paymentId);
      throw error;
    }
    // Even if the phone is offline, so that nothing was sent, the mandate may still be completed.
    throw new Error('The server has not answered');
  }
}

/** Asks the server for the outcome. Gives nothing if it has refused the mandate. */
export async function findCompleted(client: ApolloClient, mandate: OpenMandate): Promise<Completed | null | undefined> {
  if (mandate.state.is === 'approved') {
    return complete(client, mandate).catch((error) => {
      if (readFailure(error).kind === 'refused') return undefined;
      throw error;
    });
  }
  const externalId = await mandate.watch.find();
  if (!externalId) throw new AnsweredError('The bank may still approve the mandate');
  return { externalId };
}
