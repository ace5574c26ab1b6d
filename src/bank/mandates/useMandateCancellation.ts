import { useApolloClient } from '@apollo/client/react';
import { CancelMandateDocument, GetMandatesDocument } from '@/api/documents/mandates.generated';
import { useSendOnce } from '@/app/useSendOnce';

/** Asks the server to end a mandate, once, and has the list read again. After a lost answer the list tells whether it is ending. */
export function useMandateCancellation(refresh: () => Promise<unknown>) {
  const client = useApolloClient();
  return useSendOnce({
    name: 'mandate',
    isRepeatable: true,
    refresh,
    subject: (externalId) => externalId,
    async send(externalId: string) {
      return (await client.mutate({ mutation: CancelMandateDocument, variables: { externalId } })).data?.cancelMandate;
    },
    async look(externalId: string) {
      const { data } = await client.query({ query: GetMandatesDocument, fetchPolicy: 'network-only' });
      if (!data?.mandates) throw new Error('The answer holds no mandates');
      const stands = data.mandates.APPROVED.some((one) => one.externalId === externalId && !one.mandateCancellation);
      return stands ? undefined : { success: true };
    },
  });
}
