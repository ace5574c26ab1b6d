import { useApolloClient } from '@apollo/client/react';
import { GetExternalFundsHistoryDocument } from '@/api/documents/imports.generated';
import { readFailure } from '@/api/failure';
import { useSendOnce } from '@/app/useSendOnce';
import type { IMPORT_FUND_MODES } from '@/names/constants';
import { IMPORTS_UNCLEAR } from '@/names/storageKeys';
import { remembered } from '@/services/remembered';

/**
 * "declined": the server has another one to finish first. "told": the user knows why nothing was sent. "unknown": say
 * so, and never that it failed. "dropped": another press is under way.
 */
type Beginning = { is: 'begun' } | { is: 'declined' } | { is: 'told' } | { is: 'failed'; text: string } | Untold;
type Untold = { is: 'unknown' } | { is: 'dropped' };

export const IMPORT_UNKNOWN =
  'We do not know yet whether this has reached us. Please look at your imports in a moment before you try again.';

/** The history as it was before a request of which nobody knows whether it has arrived. */
interface Unclear {
  askedAt: number;
  before: string[];
}

/** Whoever imports a day later means another statement. */
const LASTS_MS = 24 * 3_600_000;

/** By way of importing. It outlives the app, which may end in the middle. */
const stored = remembered(IMPORTS_UNCLEAR);
const readAll = async (): Promise<{ [way: string]: Unclear }> => JSON.parse((await stored.read()) ?? '{}');

async function note(way: string, unclear: Unclear | undefined): Promise<void> {
  await stored.write(JSON.stringify({ ...(await readAll()), [way]: unclear }));
}

/**
 * Begins an import, whichever way, and never twice: when the answer gets lost, the history tells whether there is a new
 * one, also to whoever starts over from the first screen. `ask` answers with whether the server has taken it. `mailbox` tells the
 * one that is read again from the others.
 */
export function useImportBeginning(source: IMPORT_FUND_MODES, mailbox = '') {
  const client = useApolloClient();
  const way = `${source} ${mailbox}`;
  const listed = async () => {
    const { data } = await client.query({ query: GetExternalFundsHistoryDocument, fetchPolicy: 'network-only' });
    return (data?.externalFundsHistory ?? []).filter((one) => one.source === source).map((one) => one.externalId);
  };
  /** Whether one has come up since the request that nobody knows about. */
  const hasArrived = async (ids: string[]) => {
    const unclear = (await readAll())[way];
    if (!unclear || Date.now() - unclear.askedAt > LASTS_MS) return false;
    return ids.some((id) => !unclear.before.includes(id));
  };

  const { isBusy, send } = useSendOnce({
    name: 'import',
    subject: way,
    async send(ask: () => Promise<boolean>): Promise<Beginning> {
      try {
        const before = await listed();
        if (await hasArrived(before)) return { is: 'begun' };
        await note(way, { askedAt: Date.now(), before });
      } catch (error) {
        return readFailure(error).kind === 'told' ? { is: 'told' } : { is: 'failed', text: 'No history' };
      }
      return { is: (await ask()) ? 'begun' : 'declined' };
    },
    look: async (): Promise<Beginning | undefined> =>
      (await hasArrived(await listed())) ? { is: 'begun' } : undefined,
  });
  return {
    isBusy,
    async begin(ask: () => Promise<boolean>): Promise<Beginning> {
      const outcome = await send(ask);
      if (outcome.is === 'unknown' || outcome.is === 'dropped') return outcome;
      if (outcome.is === 'done' && (outcome.answer.is === 'told' || outcome.answer.is === 'failed')) {
        return outcome.answer;
      }
      await note(way, undefined).catch(console.debug);
      return outcome.is === 'done' ? outcome.answer : { is: 'failed', text: outcome.text || 'No answer' };
    },
  };
}
