import { useApolloClient } from '@apollo/client/react';
import { GetExternalFundsHistoryDocument } from '@/api/documents/imports.generated';
import { readFailure } from '@/api/failure';
import { useSendOnce } from '@/app/useSendOnce';
import { onForget } from '@/services/remembered';

/**
 * "declined": the server has another one to finish first. "told": the user knows why nothing was sent. "unknown": say
 * so, and never that it failed. "dropped": another press is under way.
 */
type Beginning = { is: 'begun' } | { is: 'declined' } | { is: 'told' } | { is: 'failed'; text: string } | Unclear;
type Unclear = { is: 'unknown' } | { is: 'dropped' };

export const IMPORT_UNKNOWN =
  'We do not know yet whether this has reached us. Please look at your imports in a moment before you try again.';

/** By way of importing, the history as it was before a request of which nobody knows whether it has arrived. */
const unclear = new Map<string, Set<string>>();
onForget(() => unclear.clear());

/**
 * Begins an import, whichever way, and never twice: when the answer gets lost, the history tells whether there is a new
 * one, also to whoever starts over from the first screen. `ask` answers with whether the server has taken it.
 */
export function useImportBeginning(way: string) {
  const client = useApolloClient();
  const listed = async () => {
    const { data } = await client.query({ query: GetExternalFundsHistoryDocument, fetchPolicy: 'network-only' });
    return (data?.externalFundsHistory ?? []).map(({ externalId }) => externalId);
  };
  /** Whether one has come up since the request that nobody knows about. */
  const hasArrived = (ids: string[]) => ids.some((id) => unclear.get(way)?.has(id) === false);

  const { isBusy, send } = useSendOnce({
    async send(ask: () => Promise<boolean>): Promise<Beginning> {
      try {
        const before = await listed();
        if (hasArrived(before)) return { is: 'begun' };
        unclear.set(way, new Set(before));
      } catch (error) {
        return readFailure(error).kind === 'told' ? { is: 'told' } : { is: 'failed', text: 'No history' };
      }
      return { is: (await ask()) ? 'begun' : 'declined' };
    },
    look: async (): Promise<Beginning | undefined> => (hasArrived(await listed()) ? { is: 'begun' } : undefined),
  });
  return {
    isBusy,
    async begin(ask: () => Promise<boolean>): Promise<Beginning> {
      const outcome = await send(ask);
      if (outcome.is === 'unknown' || outcome.is === 'dropped') return outcome;
      if (outcome.is === 'done' && (outcome.answer.is === 'told' || outcome.answer.is === 'failed')) {
        return outcome.answer;
      }
      unclear.delete(way);
      return outcome.is === 'done' ? outcome.answer : { is: 'failed', text: outcome.text || 'No answer' };
    },
  };
}
