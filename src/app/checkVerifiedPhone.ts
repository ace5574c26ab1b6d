import type { ApolloClient } from '@apollo/client';
import { GetMappedUserDocument } from '@/api/documents/account.generated';
import { network } from '@/platform/network';
import { whileSessionLasts } from '@/services/sessionSpan';
import { phoneForgetter } from '@/services/verifiedPhone';

/**
 * A number moves to whoever proves it, and this device hears of that only by asking. The answer is whether the user's
 * number is gone. What can't be asked stays as it is noted.
 */
export async function checkVerifiedPhone(client: ApolloClient): Promise<boolean> {
  // Nobody has asked for this, so nobody is to be told that there is no connection.
  if (network.current() === 'offline') return false;
  const forget = phoneForgetter();
  const asked = client.query({ query: GetMappedUserDocument, fetchPolicy: 'network-only' });
  const { data } = await whileSessionLasts(asked);
  return data?.getMappedUser && !data.getMappedUser.phoneNo ? forget() : false;
}
