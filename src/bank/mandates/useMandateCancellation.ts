import { useApolloClient } from '@apollo/client/react';
import { CancelMandateDocument, GetMandatesDocument } from '@/api/documents/mandates.generated';
import { AnsweredError } from '@/api/failure';
import { queryUnfilled } from '@/api/queryUnfilled';
import { writeAccepted } from '@/api/writeAccepted';
import { useSendOnce } from '@/app/sending/useSendOnce';
import type { ListedMandate } from './mandateFigures';

/** The mandate as it is shown from now on. The bank needs some days, during which it is still valid. */
const ending = (mandate: ListedMandate): ListedMandate => ({
  ...mandate,
  mandateCancellation: mandate.mandateCancellation ?? {
    status: 'UNDER_PROCESS',
    createdAt: new Date().toISOString(),
  },
});

interface Ending {
  success?: boolean | null;
  /** The bank has already cancelled it, for example after a request from another device. */
  isOver?: boolean;
}

/**
 * Asks the server to cancel a mandate, once, shows that, and refetches the list. After a lost response the list tells
 * whether the mandate is being cancelled.
 */
export function useMandateCancellation(refresh: () => Promise<unknown>) {
  const client = useApolloClient();
  return useSendOnce<Ending, [externalId: string]>((externalId) => ({
    name: 'mandate',
    isIdempotent: true,
    acceptsExisting: true,
    subject: externalId,
    async send() {
      return (await client.mutate({ mutation: CancelMandateDocument, variables: { externalId } })).data?.cancelMandate;
    },
    async findResult() {
      const { data } = await queryUnfilled(client, GetMandatesDocument);
      if (!data?.mandates?.APPROVED) throw new AnsweredError('The answer holds no mandates');
      const approved = data.mandates.APPROVED.find((one) => one.externalId === externalId);
      return approved && !approved.mandateCancellation ? undefined : { success: true, isOver: !approved };
    },
    updateCache: () =>
      writeAccepted<ListedMandate>(client.cache, 'APPROVED', (one) =>
        one.externalId === externalId ? ending(one) : one,
      ),
    refresh,
  }));
}
