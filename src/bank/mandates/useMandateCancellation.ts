import { useApolloClient } from '@apollo/client/react';
import { CancelMandateDocument, GetMandatesDocument } from '@/api/documents/mandates.generated';
import { writeAccepted } from '@/api/writeAccepted';
import { useSendOnce } from '@/app/sending/useSendOnce';
import type { ListedMandate } from './mandateFigures';

/** The mandate as it reads from now on: its bank takes some days, during which it still stands. */
const ending = (mandate: ListedMandate): ListedMandate => ({
  ...mandate,
  mandateCancellation: mandate.mandateCancellation ?? {
    status: 'UNDER_PROCESS',
    createdAt: new Date().toISOString(),
  },
});

interface Ending {
  success?: boolean | null;
  /** Its bank has ended it already, as after a wish from another device. */
  isOver?: boolean;
}

/**
 * Asks the server to end a mandate, once, shows that it is ending, and has the list read again. After a lost answer the
 * list tells whether it is.
 */
export function useMandateCancellation(refresh: () => Promise<unknown>) {
  const client = useApolloClient();
  return useSendOnce<Ending, [externalId: string]>({
    name: 'mandate',
    isIdempotent: true,
    acceptsExisting: true,
    subject: (externalId) => externalId,
    async send(externalId) {
      return (await client.mutate({ mutation: CancelMandateDocument, variables: { externalId } })).data?.cancelMandate;
    },
    async findResult(externalId) {
      const { data } = await client.query({ query: GetMandatesDocument, fetchPolicy: 'network-only' });
      if (!data?.mandates) throw new Error('The answer holds no mandates');
      const standing = data.mandates.APPROVED.find((one) => one.externalId === externalId);
      return standing && !standing.mandateCancellation ? undefined : { success: true, isOver: !standing };
    },
    show: (_answer, externalId) =>
      writeAccepted<ListedMandate>(client.cache, 'APPROVED', (one) =>
        one.externalId === externalId ? ending(one) : one,
      ),
    refresh,
  });
}
