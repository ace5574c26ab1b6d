import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { ForgetPasswordDocument } from '@/api/documents/account.generated';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AuthButton } from './AuthButton';
import { AuthScreen } from './AuthScreen';
import { readFailure } from './failure';
import { useCountdown } from './useCountdown';

const SECONDS_BETWEEN = 30;
const MOST_RESENDS = 3;

interface Params {
  email: string;
  /** The link is still to be sent. */
  shouldTriggerEmail: boolean;
}

/** Has a reset link mailed and says where to find it. */
export default function ForgotPassword02() {
  const client = useApolloClient();
  const navigation = useNavigation();
  const { email = '', shouldTriggerEmail = false } = useParams<Params>();
  const [resends, setResends] = useState(0);
  const { left, restart } = useCountdown(SECONDS_BETWEEN);

  const send = async () => {
    try {
      const { data } = await client.mutate({
        mutation: ForgetPasswordDocument,
        variables: { email },
        fetchPolicy: 'no-cache',
      });
      if (!data?.forgetPassword.success) throw new Error('No link was sent.');
      toast.show({ text: 'Password reset link has been sent successfully', type: 'success' });
    } catch (error) {
      if (readFailure(error).kind !== 'told') toast.show({ text: 'Operation failed', type: 'danger' });
    }
  };
  useEffect(() => {
    if (shouldTriggerEmail) send();
  }, []);

  const resend = () => {
    setResends(resends + 1);
    restart();
    send();
  };
  const isSpent = resends === MOST_RESENDS;

  return (
    <AuthScreen onBack={() => navigation.pop()} subtitle={email} title="Password reset link sent">
      <Icon color={Color.Primary} name="email-outline" size={48} />
      <TextView color={Color.Text2} style={{ marginVertical: DIMENS.margin }}>
        Open the link in that mail on this phone and choose a new password. It can take a minute to arrive; look into
        your spam folder, too.
      </TextView>
      <AuthButton label="Back to login" onPress={() => navigation.pop()} />
      {isSpent ? (
        <TextView color={Color.Text3} style={{ textAlign: 'center', padding: DIMENS.padding }} type={TextType.Body2}>
          No mail after three more tries? Check the address above.
        </TextView>
      ) : (
        <AuthButton
          disabled={left > 0}
          label={left > 0 ? `Resend in ${left} s` : 'Resend'}
          mode="text"
          onPress={resend}
        />
      )}
    </AuthScreen>
  );
}
