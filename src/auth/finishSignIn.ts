import type { ApolloClient } from '@apollo/client';
import { GetMappedUserDocument, UpdateUserDetailDocument } from '@/api/documents/account.generated';
import {
  GetDisplayPicDocument,
  GetEmailDocument,
  GetUserExternalIdDocument,
} from '@/api/documents/localState.generated';
import { signOut } from '@/app/session/signOut';
import { AUTH_KEY, EMAIL_ID, SKIP_FOR_NOW_CLICKED } from '@/names/storageKeys';
import { onLogin, onSignup } from '@/services/analytics';
import { FunnelMetrics } from '@/services/funnelMetrics';
import { settings } from '@/services/settings';
import { retrieveData, storeData, storeMultiData } from '@/services/storage';
import { setUserId } from '@/services/userId';
import { rememberVerifiedPhone } from '@/services/verifiedPhone';

interface Answer {
  sessionId?: string | null;
  userId?: string | null;
  phoneNo?: string | null;
  externalId?: string | null;
  newAccountCreated?: boolean | null;
}

export interface SignIn {
  answer: Answer | null | undefined;
  email: string;
  /** Only Google sends these. */
  name?: string | null;
  photo?: string | null;
}

/** Sends a request in the new session, since the client still has the session from before the sign-in. */
const inNewSession = ({ sessionId }: Answer) => ({ namedSid: sessionId, queryDeduplication: false });

async function phoneOf(client: ApolloClient, answer: Answer): Promise<string | null | undefined> {
  if (answer.phoneNo) return answer.phoneNo;
  const asked = client.query({
    query: GetMappedUserDocument,
    fetchPolicy: 'no-cache',
    context: inNewSession(answer),
  });
  // Without a response the phone counts as not verified, and the start-up gate asks again.
  return asked.then(({ data }) => data?.getMappedUser?.phoneNo).catch(() => null);
}

/** Saves the name from Google, unless the account already has a name. It does not matter if this fails. */
async function saveName(client: ApolloClient, answer: Answer, fullName: string | null | undefined) {
  if (!fullName) return;
  const variables = { userDetail: { userPersonalDetails: { fullName } }, overwrite: false };
  await client
    .mutate({ mutation: UpdateUserDetailDocument, variables, fetchPolicy: 'no-cache', context: inNewSession(answer) })
    .catch(() => undefined);
}

function rememberUser({ cache }: ApolloClient, { email, photo, answer }: SignIn) {
  // While there was no session, the server has answered that there is no user and nothing to do.
  for (const fieldName of ['userDetails', 'pendingActions']) cache.evict({ id: 'ROOT_QUERY', fieldName });
  cache.writeQuery({ query: GetEmailDocument, data: { email } });
  if (answer?.externalId) {
    cache.writeQuery({ query: GetUserExternalIdDocument, data: { userExternalId: answer.externalId } });
  }
  if (photo) cache.writeQuery({ query: GetDisplayPicDocument, data: { displayPic: photo } });
}

/**
 * Stores session and user after any kind of sign-in; the caller then restarts the app. Rejects if the response contains
 * no session or no user. Resolves with false if the user has cancelled the sign-in by the time all data are there
 * (`isWanted`). In both cases nothing is stored.
 */
export async function finishSignIn(client: ApolloClient, signIn: SignIn, isWanted = () => true): Promise<boolean> {
  const { answer, email, name } = signIn;
  if (!answer?.sessionId || !answer.userId) throw new Error('The answer to a sign-in names no session.');
  const [phone] = await Promise.all([phoneOf(client, answer), saveName(client, answer, name)]);
  if (!isWanted()) return false;
  // A link can open the sign-in screens while a user is signed in. The new user may be another one.
  if (await retrieveData(AUTH_KEY)) await signOut(client);
  await storeData(AUTH_KEY, answer.sessionId);
  setUserId(answer.userId);
  FunnelMetrics.setLoggedOutFlowEmail('');
  FunnelMetrics.init('Vontra', settings.TALLIX_BASE_URL, answer.sessionId);
  onLogin(email, answer.userId, name ?? undefined);
  if (answer.newAccountCreated) onSignup(email);
  await storeMultiData([
    [EMAIL_ID, email],
    [SKIP_FOR_NOW_CLICKED, ''],
  ]);
  if (phone) await rememberVerifiedPhone(phone);
  rememberUser(client, signIn);
  return true;
}
