import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { ForgetPasswordDocument } from '@/api/documents/account.generated';
import { withReason } from '@/api/failure';
import { useAuthTokenFetch } from '@/api/useAuthTokenFetch';
import { withSubject } from '@/app/messages/withSubject';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { refusalText } from '@/app/sending/outcome';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { useCountdown } from '@/app/useCountdown';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AuthButton } from './AuthButton';
import { AuthScreen } from './AuthScreen';

const SECONDS_BETWEEN = 30;
const MOST_RESENDS = 3;

const SENT =
  'Open the link in that mail on this phone and choose a new password. It can take a minute to arrive; look into your spam folder, too.';
const OUTCOMES = {
  sending: { title: 'Sending the link …', text: 'This may take a minute. You need not wait here.' },
  done: { title: 'Password reset link sent', text: SENT },
  refused: {
    title: 'The link was not sent',
    text: 'Check the address and your connection, then ask for the link again.',
  },
  /** The server's response was lost. */
  unknown: {
    title: 'Look into your mails',
    text: 'We could not find out whether the link was sent. If there is no mail from us in a few minutes, ask for it again.',
  },
};

export interface ForgotPasswordParams {
  email: string;
  /** Sends the link as soon as the screen opens. */
  shouldTriggerEmail: boolean;
}

/** Has the server mail a link that resets the password, and tells the user where to find it. */
export default function ForgotPassword02() {
  const client = useApolloClient();
  const navigation = useNavigation();
  const { userToken } = useAuthTokenFetch();
  const { email = '', shouldTriggerEmail = false } = useParams<'NEW_FORGOT_PASSWORD_ROUTE'>();
  const [outcome, setOutcome] = useState<keyof typeof OUTCOMES>(shouldTriggerEmail ? 'sending' : 'done');
  /** The number of mails sent, including one that was sent before this screen opened. */
  const [mails, setMails] = useState(shouldTriggerEmail ? 0 : 1);
  const countdown = useCountdown(SECONDS_BETWEEN);

  const mail = useSendOnce(() => ({
    name: 'password mail',
    subject: email,
    // A second mail does no harm, and the server can't be asked whether the first one was sent.
    isIdempotent: true,
    async send() {
      const variables = { email };
      return (await client.mutate({ mutation: ForgetPasswordDocument, variables, fetchPolicy: 'no-cache' })).data;
    },
  }));
  const send = async () => {
    countdown.restart();
    const result = await mail.send();
    if (result.is === 'dropped') return;
    setOutcome(result.is);
    /** The user may have opened this screen for another address by then. */
    const withEmail = (text: string) => withSubject(navigation, email, text);
    if (result.is !== 'done') {
      const { title, text } = OUTCOMES[result.is];
      const advice = withReason(`${title}. ${text}`, refusalText(result));
      navigation.ifAway(() => toast.show({ text: withEmail(advice), duration: 8000 }));
      if (result.is === 'refused' && !result.isOffline && navigation.isFocused()) {
        toast.show({ text: withReason('Operation failed', result.text), type: 'danger' });
      }
      return countdown.end();
    }
    setMails((before) => before + 1);
    toast.show({ text: withEmail('Password reset link has been sent successfully'), type: 'success' });
  };
  useEffect(() => {
    if (shouldTriggerEmail) send();
  }, []);

  const isSpent = mails > MOST_RESENDS;
  const { left } = countdown;
  const state = mail.isBusy ? 'sending' : outcome;

  return (
    <AuthScreen onBack={() => navigation.pop()} subtitle={email} title={OUTCOMES[state].title}>
      <Icon color={Color.Primary} name="email-outline" size={48} />
      <TextView color={Color.Text2} style={{ marginVertical: DIMENS.margin }}>
        {OUTCOMES[state].text}
      </TextView>
      {isSpent ? (
        <TextView color={Color.Text3} style={{ textAlign: 'center', padding: DIMENS.padding }} type={TextType.Body2}>
          No mail after three more tries? Check the address above.
        </TextView>
      ) : (
        <AuthButton
          disabled={left > 0 || mail.isBusy}
          label={left > 0 ? `Resend in ${left} s` : 'Resend'}
          mode={outcome === 'done' ? 'outlined' : 'contained'}
          onPress={send}
        />
      )}
      {/* The settings open this screen, too. */}
      <AuthButton label={userToken ? 'Back' : 'Back to sign in'} mode="text" onPress={() => navigation.pop()} />
    </AuthScreen>
  );
}
