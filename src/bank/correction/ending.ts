import type { ApolloClient } from '@apollo/client';
import { GetPendingActionsDocument } from '@/api/documents/account.generated';
import { readFailure } from '@/api/failure';
import { hasPending } from '@/app/accountDetails';
import { PendingActions } from '@/names/schemaEnums';

export const ARRIVAL_UNKNOWN = {
  title: 'We do not know yet whether your details have arrived',
  message: 'Please look at your bank account in a moment, before you send them again.',
};

export type Ending = 'done' | 'failed' | 'unknown';

/** How a correction has ended whose request failed: the server may have taken it, and only its answer got lost. */
export async function endingAfter(client: ApolloClient, error: unknown): Promise<Ending> {
  if (readFailure(error).kind !== 'unreachable') return 'failed';
  try {
    const { data } = await client.query({ query: GetPendingActionsDocument, fetchPolicy: 'no-cache' });
    return hasPending(data ?? {}, PendingActions.OPS_APPROVAL_PENDING_FOR_BANK_DETAILS) ? 'done' : 'failed';
  } catch {
    return 'unknown';
  }
}
