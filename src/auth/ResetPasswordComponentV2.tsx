import type { ApolloClient } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useRestart } from '@/api/client';
import { ResetPasswordDocument, VerifyUserDocument } from '@/api/documents/account.generated';
import { withReason } from '@/api/failure';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { signInRoute } from '@/app/session/signInRoute';
import { signOut } from '@/app/session/signOut';
import { useIsMounted } from '@/app/useIsMounted';
import { RouteNames } from '@/names/routes';
import { AUTH_KEY, EMAIL_ID } from '@/names/storageKeys';
import { toast } from '@/platform/toast';
import { keepAfterSignIn } from '@/services/afterSignIn';
import { retrieveMultiData } from '@/services/storage';
import { DIMENS } from '@/ui/theme/dimens';
import { AuthButton } from './AuthButton';
import { AuthScreen } from './AuthScreen';
import { PasswordField, SHORTEST_PASSWORD } from './PasswordField';
import { passwordSignIn } from './passwordSignIn';
import { openSignInNext } from './signInNext';
import { useTask } from './useTask';
import { dropResetLink, keptResetLink, type ResetLink } from './visitorLinks';

/** Whether this device is signed in as another user, who then stays signed in. */
async function isOtherUser(username: string): Promise<boolean> {
  const [session, email] = await retrieveMultiData([AUTH_KEY, EMAIL_ID]);
  return Boolean(session && email) && email?.toLowerCase() !== username.toLowerCase();
}

const UNKNOWN =
  'We do not know yet whether this password is set. Try to sign in with it before you ask for a new link.';

type Account = ResetLink & { userId: string };

/** Leaves the user time to read that the password is set. */
const LEAVES_AFTER_MS = 2000;

async function leaveForSignIn(client: ApolloClient): Promise<void> {
  const restore = await keepAfterSignIn();
  await signOut(client);
  await restore();
}

/** Goes back to what was open before the link. Once the password is set, the back button does nothing. */
function useLeave(isDone: boolean) {
  const navigation = useNavigation();
  useBackButton(() => {
    if (!isDone) navigation.pop();
    return true;
  });
  return () => navigation.pop();
}

/** Sets a new password. The link in the mail opens this screen. */
export default function ResetPasswordComponentV2() {
  const client = useApolloClient();
  const navigation = useNavigation();
  const restart = useRestart();
  const [link] = useState(keptResetLink);
  const [isInvalid, setInvalid] = useState(link === null);
  const [externalId, setExternalId] = useState<string>();
  const [password, setPassword] = useState('');
  const [error, setError] = useState<string>();
  const [isDone, setDone] = useState(false);
  const [isSpent, setSpent] = useState(false);
  const { busy, start } = useTask();
  const isMounted = useIsMounted();
  const leave = useLeave(isDone);

  const findAccount = async (username: string) => {
    const { data } = await client.query({
      query: VerifyUserDocument,
      variables: { username },
      fetchPolicy: 'no-cache',
    });
    const found = data?.verifyUser;
    if (!found?.success || !found.externalId) {
      setInvalid(true);
      return undefined;
    }
    setExternalId(found.externalId);
    return found.externalId;
  };

  useEffect(() => {
    dropResetLink();
    if (link) start({ saying: 'Checking your link …', run: () => findAccount(link.username) });
  }, []);

  // The server has ended all sessions of this account, so this device signs out. If the user has opened another link
  // meanwhile, that waits until they are back.
  useEffect(() => {
    if (!isDone) return undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    navigation.whenFocused(() => {
      openSignInNext();
      timer = setTimeout(() => restart(() => leaveForSignIn(client)), LEAVES_AFTER_MS);
    });
    return () => clearTimeout(timer);
  }, [isDone]);

  const reset = useSendOnce<object, [account: Account, password: string]>((account, given) => ({
    name: 'password reset',
    subject: account.username,
    content: given,
    // The link works once: a repeated request is refused. If the new password signs in, the first one was done.
    isIdempotent: true,
    async send() {
      const variables = { ...account, password: given };
      return (await client.mutate({ mutation: ResetPasswordDocument, variables, fetchPolicy: 'no-cache' })).data;
    },
    findResult: () => passwordSignIn(client, account.username, given),
  }));
  const save = async ({ username, token }: ResetLink) => {
    const userId = externalId ?? (await findAccount(username));
    // The user has left the screen before anything was sent, which cancels it.
    if (!userId || !isMounted.current) return;
    const outcome = await reset.send({ userId, username, token }, password);
    if (outcome.is === 'done' && (await isOtherUser(username))) {
      toast.show({ text: `The new password of ${username} is set.`, type: 'success' });
      navigation.whenFocused(() => navigation.pop());
    } else if (outcome.is === 'done') {
      toast.show({ text: 'Your password has been reset. Sign in with the new one.', type: 'success' });
      setDone(true);
    } else if (outcome.is === 'unknown') {
      setError(UNKNOWN);
      navigation.ifAway(() => toast.show({ text: UNKNOWN, duration: 8000 }));
    } else if (outcome.is === 'refused' && !outcome.isOffline) {
      if (outcome.answer) {
        setSpent(true);
        setError('This link has expired or was used before. Ask for a new one.');
      }
      const text = `The last try to reset the password of ${username} did not work. Ask for a new link.`;
      toast.show({
        text: withReason(navigation.isFocused() ? 'Operation failed' : text, outcome.text),
        type: 'danger',
      });
    }
  };
  const submit = () => {
    if (!link || password.length < SHORTEST_PASSWORD) return;
    start({ saying: 'Saving your new password …', run: () => save(link), whenFailed: 'Operation failed' });
  };

  const resend = ({ username }: ResetLink) =>
    navigation.replace(RouteNames.NEW_FORGOT_PASSWORD_ROUTE, { email: username, shouldTriggerEmail: true });

  if (isInvalid) {
    return (
      <AuthScreen
        onBack={leave}
        subtitle="Ask for a new one from the sign-in screen: enter your email, then choose Forgot Password."
        title="This link is not valid any more"
      >
        <AuthButton label="Go to sign in" onPress={() => navigation.navigate(signInRoute())} />
      </AuthScreen>
    );
  }
  return (
    <AuthScreen
      busy={isDone ? 'Your new password is set. One moment …' : busy}
      onBack={isDone ? undefined : leave}
      subtitle={link?.username}
      title="Choose a new password"
    >
      <PasswordField
        email={link?.username ?? ''}
        error={error}
        isNew
        onChange={(text) => {
          setPassword(text);
          setError(undefined);
        }}
        onSubmit={submit}
        value={password}
      />
      <View style={{ marginTop: DIMENS.largeMargin }}>
        <AuthButton disabled={password.length < SHORTEST_PASSWORD} label="Reset password" onPress={submit} />
        {isSpent && link ? <AuthButton label="Send a new link" mode="outlined" onPress={() => resend(link)} /> : null}
      </View>
    </AuthScreen>
  );
}
