import { useApolloClient } from '@apollo/client/react';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoginAndGetVerifiedContactsDocument, RegisterDocument } from '@/api/documents/account.generated';
import { readFailure } from '@/api/failure';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useForm } from '@/app/useForm';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AuthButton } from './AuthButton';
import { AuthScreen } from './AuthScreen';
import { PasswordField, SHORTEST_PASSWORD } from './PasswordField';
import { useFinishSignIn } from './useFinishSignIn';
import { useTask } from './useTask';

const styles = StyleSheet.create({
  account: { flexDirection: 'row', alignItems: 'center', marginBottom: DIMENS.largeMargin },
  email: { flex: 1, minWidth: 0 },
  change: { height: DIMENS.actionableHeight, justifyContent: 'center', paddingLeft: DIMENS.padding },
  button: { marginTop: DIMENS.largeMargin },
});

/** A long address is broken where it can be read best. */
const BREAK_BEFORE = '\u200B@';

const REFUSED = {
  existing: 'This password does not match the email.',
  new: 'This email already has an account. Go back and continue with it to sign in.',
  opened: 'Your account is open, with the password that you chose first. Please enter that one.',
};

export interface PasswordParams {
  isExistingUser?: boolean;
  email?: string;
  /** Of the account, if there is one. */
  externalId?: string | null;
}

/** The last step of the e-mail way: the password of an account, or the first password of a new one. */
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

  /** The answer to a sign-up got lost: the account may stand. */
  const isLost = useRef(false);

  const signIn = async (newAccountCreated = false) => {
    const variables = { email, password };
    const { data } = await client.mutate({
      mutation: LoginAndGetVerifiedContactsDocument,
      variables,
      fetchPolicy: 'no-cache',
    });
    const answer = data?.loginAndGetVerifiedContacts;
    await finish({ answer: answer && { ...answer, externalId, newAccountCreated }, email });
  };
  const signUp = async () => {
    const variables = { email, password };
    try {
      const { data } = await client.mutate({ mutation: RegisterDocument, variables, fetchPolicy: 'no-cache' });
      const answer = data?.register;
      await finish({ answer: answer && { ...answer, newAccountCreated: true }, email });
    } catch (error) {
      isLost.current ||= readFailure(error).kind === 'unreachable';
      if (!isLost.current) throw error;
      // Whoever can sign in with this password has the account.
      await signIn(true).catch(() => {
        throw error;
      });
    }
  };

  const submit = () => {
    if (!isValid) return;
    start({
      saying: isExistingUser ? 'Signing in …' : 'Opening your account …',
      run: () => (isExistingUser ? signIn() : signUp()),
      onRefused: () =>
        form.refuse({ password: REFUSED[isExistingUser ? 'existing' : isLost.current ? 'opened' : 'new'] }),
    });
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
        error={fields.password.error}
        isNew={!isExistingUser}
        onChange={fields.password.onChangeText}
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
