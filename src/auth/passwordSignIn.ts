import type { ApolloClient } from '@apollo/client';
import { LoginAndGetVerifiedContactsDocument } from '@/api/documents/account.generated';
import { type Failure, readFailure } from '@/api/failure';

/** Sent without a session: a new password has ended the one that this device may have, and the server refuses it. */
const AS_VISITOR = { namedSid: '' };

/** Signs in with a password. Resolves with undefined if the server refuses it, and rejects if it can't be asked. */
export async function passwordSignIn(
  client: ApolloClient,
  email: string,
  password: string,
  onRefused?: (failure: Extract<Failure, { kind: 'refused' }>) => void,
) {
  const variables = { email, password };
  try {
    const { data } = await client.mutate({
      mutation: LoginAndGetVerifiedContactsDocument,
      variables,
      fetchPolicy: 'no-cache',
      context: AS_VISITOR,
    });
    return data?.loginAndGetVerifiedContacts;
  } catch (error) {
    const failure = readFailure(error);
    if (failure.kind !== 'refused') throw error;
    onRefused?.(failure);
    return undefined;
  }
}
