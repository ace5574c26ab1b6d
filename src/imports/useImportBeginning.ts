import { useApolloClient } from '@apollo/client/react';
import { useRef } from 'react';
import { GetExternalFundsHistoryDocument } from '@/api/documents/imports.generated';
import { readFailure } from '@/api/failure';
import { useSendOnce } from '@/app/useSendOnce';

/** "declined": the server has another one to finish first. "told": the user knows why nothing was sent. */
type Beginning = { is: 'begun' } | { is: 'declined' } | { is: 'told' } | { is: 'failed'; text: string };

/**
 * Begins an import, whichever way, and never twice: when the answer gets lost, the history tells whether there is a new
 * one. `ask` answers with whether the server has taken it.
 */
export function useImportBeginning() {
  const client = useApolloClient();
  const before = useRef<Set<string>>(undefined);
  const listed = async () => {
    const { data } = await client.query({ query: GetExternalFundsHistoryDocument, fetchPolicy: 'network-only' });
    return (data?.externalFundsHistory ?? []).map(({ externalId }) => externalId);
  };
  const { isBusy, send } = useSendOnce({
    async send(ask: () => Promise<boolean>): Promise<Beginning> {
      try {
        before.current = new Set(await listed());
        return { is: (await ask()) ? 'begun' : 'declined' };
      } catch (error) {
        if (readFailure(error).kind === 'told') return { is: 'told' };
        throw error;
      }
    },
    async look(): Promise<Beginning | undefined> {
      const isNew = (id: string) => before.current?.has(id) === false;
      return (await listed()).some(isNew) ? { is: 'begun' } : undefined;
    },
  });
  return {
    isBusy,
    async begin(ask: () => Promise<boolean>): Promise<Beginning | undefined> {
      const outcome = await send(ask);
      if (!outcome || outcome.is === 'done') return outcome?.answer;
      return { is: 'failed', text: (outcome.is === 'refused' && outcome.text) || 'No answer' };
    },
  };
}
