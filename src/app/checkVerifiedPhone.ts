import type { ApolloClient } from '@apollo/client';
import { GetMappedUserDocument } from '@/api/documents/account.generated';
import { whileSessionLasts } from '@/services/sessionSpan';
import { phoneForgetter } from '@/services/verifiedPhone';

/**
 * A number moves to whoever proves it, and this device hears of that only by asking. The answer is whether the user's
 * number is gone. What can't be asked stays as it is noted.
 */
export async function checkVerifiedPhone(client: ApolloClient): Promise<boolean> {
  const forget = phoneForgetter();
  const asked = client.query({ query: GetMappedUserDocument, fetchPolicy: 'network-only' });
  const { data } = await whileSessionLasts(asked);
  return data?.getMappedUser && !data.getMappedUser.phoneNo ? forget() : false;
}
