import type { ApolloClient } from '@apollo/client';
import { LoginAndGetVerifiedContactsDocument } from '@/api/documents/account.generated';
import { readFailure } from '@/api/failure';

/** Sent without a session: a new password has ended the one that this device may have, and the server refuses it. */
const AS_VISITOR = { namedSid: '' };

/** Signs in with a password. Resolves with undefined for a wrong password, and rejects if the server can't be asked. */
export async function passwordSignIn(client: ApolloClient, email: string, password: string) {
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
    if (readFailure(error).kind === 'refused') return undefined;
    throw error;
  }
}
