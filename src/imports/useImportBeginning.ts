import { useApolloClient } from '@apollo/client/react';
import { GetExternalFundsHistoryDocument } from '@/api/documents/imports.generated';
import { readFailure } from '@/api/failure';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { IMPORT_FUND_MODES } from '@/names/constants';
import { type ImportPlace, mayBeOf } from './importHistory';
import { sentImports } from './sentImports';

/**
 * "declined": the server has another one to finish first. "told": the user knows why nothing was sent. "unknown": say
 * so, and never that it failed. "dropped": another press is under way.
 */
type Beginning = { is: 'begun' } | { is: 'declined' } | { is: 'offline' } | Failed | Untold;
/** `text` is for reports; `reason` is the server's own, for the user. */
type Failed = { is: 'failed'; text: string; reason?: string };
type Untold = { is: 'unknown' } | { is: 'dropped' };

export const IMPORT_UNKNOWN =
  'We do not know yet whether this has reached us. Please look at your imports in a moment before you try again.';

/**
 * Begins an import, whichever way, and the same one never twice: when the answer gets lost, the history tells whether
 * there is a new one, also to whoever starts over from the first screen.
 */
export function useImportBeginning(source: IMPORT_FUND_MODES) {
  const client = useApolloClient();
  const nameOf = (content: ImportPlace) => `${source} ${JSON.stringify(content)}`;
  const listed = async (content: ImportPlace) => {
    const { data } = await client.query({ query: GetExternalFundsHistoryDocument, fetchPolicy: 'network-only' });
    const alike = (data?.externalFundsHistory ?? []).filter((one) => one.source === source && mayBeOf(content, one));
    return alike.map((one) => one.externalId);
  };

  const { isBusy, send } = useSendOnce({
    name: 'import',
    subject: (content) => nameOf(content),
    async send(content: ImportPlace, ask: () => Promise<boolean>): Promise<Beginning> {
      const what = nameOf(content);
      try {
        const before = await listed(content);
        if (await sentImports.hasArrived(what, before)) return { is: 'begun' };
        await sentImports.note(what, before);
      } catch (error) {
        return readFailure(error).kind === 'offline' ? { is: 'offline' } : { is: 'failed', text: 'No history' };
      }
      return { is: (await ask()) ? 'begun' : 'declined' };
    },
    findResult: async (content): Promise<Beginning | undefined> =>
      (await sentImports.hasArrived(nameOf(content), await listed(content))) ? { is: 'begun' } : undefined,
  });
  return {
    isBusy,
    /** `content`: everything that tells this import from another one. `ask` answers with whether the server has taken it. */
    async begin(content: ImportPlace, ask: () => Promise<boolean>): Promise<Beginning> {
      const outcome = await send(content, ask);
      if (outcome.is === 'unknown' || outcome.is === 'dropped') return outcome;
      const beginning: Beginning =
        outcome.is === 'done'
          ? outcome.answer
          : { is: 'failed', text: outcome.text || 'No answer', reason: outcome.text };
      // Nothing went out.
      if (outcome.is === 'done' && (beginning.is === 'offline' || beginning.is === 'failed')) return beginning;
      // A list without it must not pass for the present one, should reading it again fail.
      const isNew = beginning.is === 'begun' && source !== IMPORT_FUND_MODES.GMAIL_REFRESH;
      if (isNew) client.cache.evict({ fieldName: 'externalFundsHistory' });
      // Nobody waits for what only the next import asks.
      const now = beginning.is === 'begun' ? listed(content).catch(() => []) : Promise.resolve([]);
      now.then((ids) => sentImports.settle(nameOf(content), ids)).catch(console.debug);
      return beginning;
    },
  };
}
