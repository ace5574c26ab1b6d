import type { ApolloClient } from '@apollo/client';
import { GetPendingActionsDocument } from '@/api/documents/account.generated';
import { readFailure } from '@/api/failure';
import { hasPending } from '@/app/accountDetails';
import { PendingActions } from '@/names/schemaEnums';

/** After an error: whether the server has taken the correction all the same, and only its answer got lost. */
export async function hasArrived(client: ApolloClient, error: unknown): Promise<boolean> {
  if (readFailure(error).kind !== 'unreachable') return false;
  try {
    const { data } = await client.query({ query: GetPendingActionsDocument, fetchPolicy: 'no-cache' });
    return hasPending(data ?? {}, PendingActions.OPS_APPROVAL_PENDING_FOR_BANK_DETAILS);
  } catch {
    return false;
  }
}
