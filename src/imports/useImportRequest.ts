import { useApolloClient } from '@apollo/client/react';
import { GetExternalFundsHistoryDocument } from '@/api/documents/imports.generated';
import { readFailure } from '@/api/failure';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { IMPORT_FUND_MODES } from '@/names/constants';
import { type ImportAddress, matchesRequest } from './importHistory';
import { sentImports } from './sentImports';

/**
 * "declined": the server has to finish another import first. "offline": the user has already read that nothing was
 * sent. "unknown": show `IMPORT_UNKNOWN`, never a failure. "dropped": this screen is already sending a request.
 */
type ImportOutcome = { is: 'begun' } | { is: 'declined' } | { is: 'offline' } | Failed | Unsettled;
/** `text` is for analytics; `reason` is the server's message for the user. */
type Failed = { is: 'failed'; text: string; reason?: string };
type Unsettled = { is: 'unknown' } | { is: 'dropped' };

export const IMPORT_UNKNOWN =
  'We do not know yet whether this has reached us. Please look at your imports in a moment before you try again.';

/**
 * Starts an import, and never the same one twice. If the response gets lost, the history tells whether the import has
 * started, even when the user tries again from the first screen.
 */
export function useImportRequest(source: IMPORT_FUND_MODES) {
  const client = useApolloClient();
  const keyOf = (content: ImportAddress) => `${source} ${JSON.stringify(content)}`;
  const listImports = async (content: ImportAddress) => {
    const { data } = await client.query({ query: GetExternalFundsHistoryDocument, fetchPolicy: 'network-only' });
    const matching = (data?.externalFundsHistory ?? []).filter(
      (one) => one.source === source && matchesRequest(content, one),
    );
    return matching.map((one) => one.externalId);
  };

  const { isBusy, send } = useSendOnce((content: ImportAddress, request: () => Promise<boolean>) => ({
    name: 'import',
    subject: keyOf(content),
    async send(): Promise<ImportOutcome> {
      const key = keyOf(content);
      try {
        const before = await listImports(content);
        if (await sentImports.hasStarted(key, before)) return { is: 'begun' };
        await sentImports.note(key, before);
      } catch (error) {
        return readFailure(error).kind === 'offline' ? { is: 'offline' } : { is: 'failed', text: 'No history' };
      }
      return { is: (await request()) ? 'begun' : 'declined' };
    },
    findResult: async (): Promise<ImportOutcome | undefined> =>
      (await sentImports.hasStarted(keyOf(content), await listImports(content))) ? { is: 'begun' } : undefined,
  }));
  return {
    isBusy,
    /**
     * `content` identifies the import: requests with the same content are for the same one. `request` resolves to
     * whether the server has accepted it.
     */
    async begin(content: ImportAddress, request: () => Promise<boolean>): Promise<ImportOutcome> {
      const outcome = await send(content, request);
      if (outcome.is === 'unknown' || outcome.is === 'dropped') return outcome;
      const result: ImportOutcome =
        outcome.is === 'done'
          ? outcome.answer
          : { is: 'failed', text: outcome.text || 'No answer', reason: outcome.text };
      // Nothing was sent.
      if (outcome.is === 'done' && (result.is === 'offline' || result.is === 'failed')) return result;
      // If refetching fails, the cached list without the new import must not be shown as current.
      const isNew = result.is === 'begun' && source !== IMPORT_FUND_MODES.GMAIL_REFRESH;
      if (isNew) client.cache.evict({ fieldName: 'externalFundsHistory' });
      // Not awaited, because only the next import needs it.
      const listedNow = result.is === 'begun' ? listImports(content).catch(() => []) : Promise.resolve([]);
      listedNow.then((ids) => sentImports.settle(keyOf(content), ids)).catch(console.debug);
      return result;
    },
  };
}
