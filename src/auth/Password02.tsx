import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { RegisterDocument } from '@/api/documents/account.generated';
import { UNREACHABLE_TEXT } from '@/api/failure';
import { useForm } from '@/app/forms/useForm';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AuthButton } from './AuthButton';
import { AuthScreen } from './AuthScreen';
import { PasswordField, SHORTEST_PASSWORD } from './PasswordField';
import { passwordSignIn } from './passwordSignIn';
import { accountOf } from './phoneProof';
import { useFinishSignIn } from './useFinishSignIn';
import { useTask } from './useTask';

const styles = StyleSheet.create({
  account: { flexDirection: 'row', alignItems: 'center', marginBottom: DIMENS.largeMargin },
  email: { flex: 1, minWidth: 0 },
  change: { height: DIMENS.actionableHeight, justifyContent: 'center', paddingLeft: DIMENS.padding },
  button: { marginTop: DIMENS.largeMargin },
});

/** Lets a long address wrap in front of the "@". */
const BREAK_BEFORE = '\u200B@';

const REFUSED = {
  existing: 'This password does not match the email.',
  opened: 'Your account is open, with the password that you chose first. Please enter that one.',
};

/**
 * Messages for a user who has left the screen during the sign-up. `isOpen`: an earlier try, whose response was lost, has
 * opened the account.
 */
const leftSignUp = (email: string, isOpen: boolean) => ({
  done: `Your account for ${email} is open. You can sign in with the password that you chose.`,
  refused: isOpen
    ? `Your account for ${email} is open, with the password that you chose first.`
    : `No account was opened for ${email}.`,
  unknown: `We do not know yet whether your account for ${email} is open. Try to sign in before you sign up again.`,
});

export interface PasswordParams {
  isExistingUser?: boolean;
  email?: string;
  /** The id of the account, if there is one. */
  externalId?: string | null;
}

/** The last step of signing in by e-mail: the password of an account, or the first password of a new one. */
export default function Password02() {
  const client = useApolloClient();
  const navigation = useNavigation();
  const { isExistingUser = true, email = '', externalId } = useParams<'NEW_PASSWORD_ROUTE'>();
  const finish = useFinishSignIn();
  const { busy, start } = useTask();
  const form = useForm({ password: '' });
  const { password } = form.typed;
  const { fields, isValid } = form.check({
    password: () => password.length < (isExistingUser ? 1 : SHORTEST_PASSWORD),
  });

  /** Whether an earlier try may have opened the account, with the password that was entered then. */
  const isUnknown = useRef(false);

  const opening = useSendOnce((given: string) => ({
    name: 'sign-up',
    subject: email,
    content: given,
    // An address has one account: a repeated request is refused. If the password signs in, the first one was done.
    isIdempotent: true,
    acceptsExisting: true,
    async send() {
      const variables = { email, password: given };
      const { data } = await client.mutate({ mutation: RegisterDocument, variables, fetchPolicy: 'no-cache' });
      return data?.register;
    },
    findResult: () => passwordSignIn(client, email, given),
  }));

  /** The server's reason for a refusal. It may lie with the server, so the same password can be sent again. */
  const [reason, setReason] = useState<string>();

  const signIn = async () => {
    let given: string | undefined;
    const answer = await passwordSignIn(client, email, password, ({ code, text }) => {
      if (code !== 'WRONG_PASSWORD') given = text;
    });
    if (answer) await finish({ answer: { ...answer, externalId }, email });
    else if (given) setReason(given);
    else form.refuse({ password: REFUSED.existing });
  };
  const signUp = async () => {
    const outcome = await opening.send(password);
    if (outcome.is === 'dropped') return;
    // The server may have refused this one for another reason. Undefined if it can't say.
    const isOpen =
      outcome.is === 'refused' && isUnknown.current && (await accountOf(client, email).then(Boolean, () => undefined));
    navigation.ifAway(() => {
      const text = leftSignUp(email, isOpen === true)[isOpen === undefined ? 'unknown' : outcome.is];
      toast.show({ text, duration: 8000 });
    });
    if (outcome.is === 'done') return finish({ answer: { ...outcome.answer, newAccountCreated: true }, email });
    if (outcome.is === 'refused' && outcome.text) {
      return isOpen ? void form.refuse({ password: REFUSED.opened }) : setReason(outcome.text);
    }
    isUnknown.current ||= outcome.is === 'unknown';
    if (navigation.isFocused() && (outcome.is === 'unknown' || !outcome.isOffline)) {
      toast.show({ text: UNREACHABLE_TEXT, type: 'danger' });
    }
  };

  const submit = () => {
    if (!isValid) return;
    setReason(undefined);
    const saying = isExistingUser ? 'Signing in …' : 'Opening your account …';
    start({ saying, run: isExistingUser ? signIn : signUp });
  };

  return (
    <AuthScreen
      busy={busy}
      onBack={() => navigation.pop()}
      title={isExistingUser ? 'Enter your password' : 'Create a password'}
    >
      <View style={styles.account}>
        <TextView color={Color.Text2} style={styles.email} type={TextType.Subtitle1}>
          {email.replace('@', BREAK_BEFORE)}
        </TextView>
        <Touchable darkBackground onPress={() => navigation.pop()} style={styles.change}>
          <TextView color={Color.CtaText2} type={TextType.Action}>
            Change
          </TextView>
        </Touchable>
      </View>
      <PasswordField
        email={email}
        error={fields.password.error ?? reason}
        isNew={!isExistingUser}
        onChange={(typed) => {
          setReason(undefined);
          fields.password.onChangeText(typed);
        }}
        onSubmit={submit}
        value={password}
      />
      <View style={styles.button}>
        <AuthButton disabled={!isValid} label={isExistingUser ? 'Sign in' : 'Sign up'} onPress={submit} />
      </View>
      {isExistingUser && (
        <AuthButton
          label="Forgot Password"
          mode="text"
          onPress={() => navigation.navigate(RouteNames.NEW_FORGOT_PASSWORD_ROUTE, { email, shouldTriggerEmail: true })}
        />
      )}
    </AuthScreen>
  );
}
