import type { ApolloClient } from '@apollo/client';
import { GetPendingActionsDocument } from '@/api/documents/account.generated';
import {
  GetMandatesDocument,
  ProcessMandateDocument,
  type ProcessMandateMutationVariables,
} from '@/api/documents/mandates.generated';
import { readFailure } from '@/api/failure';
import { refetchQueries } from '@/api/prefetch';
import { UNREPORTED_PAYMENTS } from '@/names/storageKeys';
import { parseStored } from '@/platform/store/parseStored';
import { pause, whenSessionEnds, whileSessionLasts } from '@/services/sessionSpan';
import { storedValue } from '@/services/storedValue';
import {
  GetOrderHistoryDocument,
  ProcessPaymentDocument,
  type ProcessPaymentMutationVariables,
} from '../documents.generated';

/** What the bank has confirmed, by payment id, until the server has acknowledged it. */
type Notes = Record<
  string,
  { mandate: ProcessMandateMutationVariables } | { order: ProcessPaymentMutationVariables } | undefined
>;

/**
 * Stored, since the app may end before the server is told. The server would learn of it from the bank as well, but only
 * after a while.
 */
const stored = storedValue(UNREPORTED_PAYMENTS);
const parse = (text: string | null) => parseStored<Notes>(text, {});
const write = (notes: Notes) => (Object.keys(notes).length > 0 ? JSON.stringify(notes) : '');
const change = (next: (notes: Notes) => Notes) =>
  stored.change((text) => write(next(parse(text)))).catch(console.debug);

const LONGEST_WRITE_MS = 1000;

/** The payments that are being reported at the moment. */
const underWay = new Set<string>();
whenSessionEnds(() => underWay.clear());

export const unreported = {
  /** Call this before reporting a payment. If the store hangs or fails, the payment is reported anyway. */
  async note(paymentId: string, what: NonNullable<Notes[string]>): Promise<void> {
    underWay.add(paymentId);
    await Promise.race([change((notes) => ({ ...notes, [paymentId]: what })), pause(LONGEST_WRITE_MS)]);
  },

  settle(paymentId: string) {
    underWay.delete(paymentId);
    return change(({ [paymentId]: _, ...others }) => others);
  },

  /** The server could not be reached: `report` tries again. */
  leave: (paymentId: string) => void underWay.delete(paymentId),

  /** Reports what could not be reported before, by this run of the app or by an earlier one. */
  async report(client: ApolloClient): Promise<void> {
    for (const [paymentId, what] of Object.entries(parse(await stored.read()))) {
      if (!what || underWay.has(paymentId)) continue;
      underWay.add(paymentId);
      const sent =
        'mandate' in what
          ? client.mutate({ mutation: ProcessMandateDocument, variables: what.mandate })
          : client.mutate({ mutation: ProcessPaymentDocument, variables: what.order });
      try {
        await whileSessionLasts<unknown>(sent);
        const list = 'mandate' in what ? GetMandatesDocument : GetOrderHistoryDocument;
        refetchQueries(client, [list, GetPendingActionsDocument]);
      } catch (error) {
        if (readFailure(error).kind !== 'refused') {
          unreported.leave(paymentId);
          continue;
        }
      }
      await unreported.settle(paymentId);
    }
  },
};
