import type { ApolloClient } from '@apollo/client';
import { ProcessMandateDocument } from '@/api/documents/mandates.generated';
import { AnsweredError, readFailure } from '@/api/failure';
import type { OnceRequest } from '@/app/sending/onceRequest';
import type { OpenMandate } from './openMandates';

/** A mandate that is set up. */
export interface Completed {
  externalId?: string | null;
}

/** Has the server complete a mandate that the bank has approved, or asks for one that the bank may have approved. */
export function completionOf(client: ApolloClient, mandate: OpenMandate): OnceRequest<Completed> {
  const complete = async () => {
    const { state, useCase, watch } = mandate;
    if (state.is === 'approved') {
      const variables = { paymentId: state.paymentId, useCase };
      return (await client.mutate({ mutation: ProcessMandateDocument, variables })).data?.processMandate;
    }
    const externalId = await watch.find();
    if (!externalId) throw new AnsweredError('The bank may still approve the mandate');
    return { externalId };
  };
  return {
    name: 'mandate payment',
    subject: mandate.checkout.orderId ?? '',
    // The same payment always gives the same mandate.
    isIdempotent: true,
    send: complete,
    // A refusal is an outcome, too: there is no mandate.
    findResult: () =>
      complete().catch((error) => {
        if (mandate.state.is === 'approved' && readFailure(error).kind === 'refused') return undefined;
        throw error;
      }),
  };
}
