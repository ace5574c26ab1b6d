import type { ApolloClient } from '@apollo/client';
import {
  GetUserDetailsDocument,
  UpdateUserDetailDocument,
  type UpdateUserDetailMutationVariables,
} from '@/api/documents/account.generated';
import { readFailure } from '@/api/failure';
import { oneAtATime } from '@/api/oneAtATime';
import { retryOnce } from '@/api/retryOnce';
import { noteAccepted } from '@/api/writeAccepted';
import { noteLostWrite, restoreIfOverwritten, type Write } from '../sending/lostWrites';

/** The one record of the user, to which many forms write. */
export const USER_RECORD = 'user record';

type Details = NonNullable<UpdateUserDetailMutationVariables['userDetail']>;

/** Not the bank account: the list of accounts changes it too, and an older one must not overwrite that. */
const PARTS = ['userPersonalDetails', 'userFatcaDetails'] as const;

/** The server may write a value in capitals: "Female" comes back as "FEMALE". */
const isSame = (one: unknown, other: unknown) => String(one).toLowerCase() === String(other).toLowerCase();

/** A save of the user's record, as one write for each of its parts. */
function writesOf(client: ApolloClient, details: Details): Write[] {
  const query = GetUserDetailsDocument;
  return PARTS.map((part) => {
    const values: Write['values'] = details[part] ?? {};
    return {
      record: part,
      values,
      async findStored(names) {
        const { data } = await client.query({ query, fetchPolicy: 'network-only' });
        const stored: Write['values'] = data?.userDetails?.entity?.[part] ?? {};
        const isStored = (name: string) => isSame(stored[name], values[name]);
        // Only the server knows what it has set for an undefined value: it has done so if the others are stored.
        return names.some(isStored) ? names.filter((name) => isStored(name) || values[name] === undefined) : [];
      },
      async resend(names) {
        const userDetail = { [part]: Object.fromEntries(names.map((name) => [name, values[name]])) };
        const { data } = await client.mutate({ mutation: UpdateUserDetailDocument, variables: { userDetail } });
        noteAccepted();
        client.writeQuery({ query, data: { userDetails: data?.updateUserDetail } });
      },
    };
  });
}

/** To be called with what the server has saved in the user's record. A lost save from before must not replace it. */
export function noteSaved(client: ApolloClient, details: Details): void {
  for (const write of writesOf(client, details)) {
    restoreIfOverwritten(write, (check) => oneAtATime(USER_RECORD, check)).catch(console.debug);
  }
}

/**
 * Sends a request that writes to the user's record, and once more if its answer gets lost. `details` is what it saves
 * there, with undefined for values that only the server knows. Call `noteSaved` once it is saved.
 */
export function storeInRecord<T>(client: ApolloClient, details: Details, store: () => Promise<T>): Promise<T> {
  const writes = writesOf(client, details);
  return retryOnce(() => {
    const sentAt = Date.now();
    return store().catch((error) => {
      if (readFailure(error).kind === 'unreachable') for (const write of writes) noteLostWrite(write, sentAt);
      throw error;
    });
  });
}
