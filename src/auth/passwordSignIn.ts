import type { ApolloClient } from '@apollo/client';
import { LoginAndGetVerifiedContactsDocument } from '@/api/documents/account.generated';
import { readFailure } from '@/api/failure';

/** A new password ends the session that this device may still have, and the server answers no request in its name. */
const AS_VISITOR = { namedSid: '' };

/** The session that this password opens; nothing where it is a wrong one. Fails where nobody can tell. */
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
