import type { ApolloClient } from '@apollo/client';
import { GetPendingActionsDocument } from '@/api/documents/account.generated';
import {
  GetMandatesDocument,
  ProcessMandateDocument,
  type ProcessMandateMutationVariables,
} from '@/api/documents/mandates.generated';
import { readFailure } from '@/api/failure';
import { readAnew } from '@/api/readAhead';
import { UNREPORTED_PAYMENTS } from '@/names/storageKeys';
import { remembered } from '@/services/remembered';
import { whileSessionLasts } from '@/services/sessionSpan';
import {
  GetOrderHistoryDocument,
  ProcessPaymentDocument,
  type ProcessPaymentMutationVariables,
} from '../documents.generated';

/** What the bank has agreed to, by the payment's id, until the server has heard of it. */
type Notes = Record<
  string,
  { mandate: ProcessMandateMutationVariables } | { order: ProcessPaymentMutationVariables } | undefined
>;

/** It outlives the app, which may end in between: the server would learn of it from the bank, but only after a while. */
const stored = remembered(UNREPORTED_PAYMENTS);
const parse = (text: string | null): Notes => JSON.parse(text || '{}');
const write = (notes: Notes) => (Object.keys(notes).length > 0 ? JSON.stringify(notes) : '');
const change = (next: (notes: Notes) => Notes) =>
  stored.change((text) => write(next(parse(text)))).catch(console.debug);

export const unreported = {
  note: (paymentId: string, what: NonNullable<Notes[string]>) => change((notes) => ({ ...notes, [paymentId]: what })),

  settle: (paymentId: string) => change(({ [paymentId]: _, ...others }) => others),

  /** After a start: tells the server what the last run of the app could not. */
  async report(client: ApolloClient): Promise<void> {
    for (const [paymentId, what] of Object.entries(parse(await stored.read()))) {
      if (!what) continue;
      const sent =
        'mandate' in what
          ? client.mutate({ mutation: ProcessMandateDocument, variables: what.mandate })
          : client.mutate({ mutation: ProcessPaymentDocument, variables: what.order });
      try {
        await whileSessionLasts<unknown>(sent);
        const list = 'mandate' in what ? GetMandatesDocument : GetOrderHistoryDocument;
        readAnew(client, [list, GetPendingActionsDocument]);
      } catch (error) {
        // It goes out again at the next start.
        if (readFailure(error).kind !== 'refused') continue;
      }
      await unreported.settle(paymentId);
    }
  },
};
