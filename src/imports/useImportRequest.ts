import { useApolloClient } from '@apollo/client/react';
import { GetExternalFundsHistoryDocument } from '@/api/documents/imports.generated';
import { readFailure } from '@/api/failure';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { IMPORT_FUND_MODES } from '@/names/constants';
import { type ImportPlace, mayBeOf } from './importHistory';
import { sentImports } from './sentImports';

/**
 * "declined": the server has to finish another import first. "offline": the user has already read that nothing was
 * sent. "unknown": show `IMPORT_UNKNOWN`, never a failure. "dropped": this screen is already sending a request.
 */
type Beginning = { is: 'begun' } | { is: 'declined' } | { is: 'offline' } | Failed | Untold;
/** `text` is for analytics; `reason` is the server's message for the user. */
type Failed = { is: 'failed'; text: string; reason?: string };
type Untold = { is: 'unknown' } | { is: 'dropped' };

export const IMPORT_UNKNOWN =
  'We do not know yet whether this has reached us. Please look at your imports in a moment before you try again.';

/**
 * Starts an import, and never the same one twice. If the response gets lost, the history tells whether the import has
 * started, even when the user tries again from the first screen.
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
    /**
     * `content` identifies the import: requests with the same content are for the same one. `request` resolves to
     * whether the server has accepted it.
     */
    async begin(content: ImportPlace, ask: () => Promise<boolean>): Promise<Beginning> {
      const outcome = await send(content, ask);
      if (outcome.is === 'unknown' || outcome.is === 'dropped') return outcome;
      const beginning: Beginning =
        outcome.is === 'done'
          ? outcome.answer
          : { is: 'failed', text: outcome.text || 'No answer', reason: outcome.text };
      // Nothing was sent.
      if (outcome.is === 'done' && (beginning.is === 'offline' || beginning.is === 'failed')) return beginning;
      // If refetching fails, the cached list without the new import must not be shown as current.
      const isNew = beginning.is === 'begun' && source !== IMPORT_FUND_MODES.GMAIL_REFRESH;
      if (isNew) client.cache.evict({ fieldName: 'externalFundsHistory' });
      // Not awaited, because only the next import needs it.
      const now = beginning.is === 'begun' ? listed(content).catch(() => []) : Promise.resolve([]);
      now.then((ids) => sentImports.settle(nameOf(content), ids)).catch(console.debug);
      return beginning;
    },
  };
}
