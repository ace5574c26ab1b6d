import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { UNREACHABLE_TEXT, withReason } from '@/api/failure';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { TextView, Touchable } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { Otp } from '@/ui/kit/Otp';
import { DIMENS } from '@/ui/theme/dimens';
import { AuthButton } from './AuthButton';
import { AuthScreen } from './AuthScreen';
import { COUNTRY_CODE, finishPhone, isPhoneEntry, phoneProof } from './phoneProof';
import { useSentCode } from './sentCode';
import { useSending } from './useSending';

const styles = StyleSheet.create({
  number: { flexDirection: 'row', alignItems: 'center', marginBottom: DIMENS.margin },
  change: { height: DIMENS.actionableHeight, justifyContent: 'center', paddingLeft: DIMENS.padding },
  /** Keeps the boxes next to each other, the first one at the margin. */
  boxes: { maxWidth: 336, marginHorizontal: -4 },
  message: { marginVertical: DIMENS.margin, minHeight: 28 },
});

/** Messages for refused codes after which the user needs a new one. */
const REFUSALS: Record<string, string> = {
  OTP_EXPIRED: 'This code has expired. Ask for a new one.',
  OTP_TRIES_EXCEEDED: 'Too many wrong codes. Ask for a new one.',
};

const TAKEN = 'This number already exists with another account. Please use another number.';
/** Messages if no code could be sent. A user who is offline has already been told. */
const NOT_SENT = {
  offline: undefined,
  refused: 'We could not send the code. Please ask for it again.',
  unreachable: 'We could not find out whether a code was sent. If none reaches you, please ask for it again.',
};

/** "unknown": the server could not be asked. "taken": the code was right, but the number has another account. */
type State = 'typing' | 'checking' | 'unknown' | 'taken';

/** Verifies a mobile number by the code that was sent to it. */
export function CodeEntry({ fallbacks = false }: { fallbacks?: boolean }) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const { phoneNo: phone, onInfoSaved, triggeredFrom } = useParams<'VERIFY_OTP_ROUTE'>();
  const [state, setState] = useState<State>('typing');
  const [message, setMessage] = useState<string>();
  const [received, setReceived] = useState('');
  /** The key of the boxes: a new attempt starts with empty ones. */
  const [attempt, setAttempt] = useState(0);
  const [proof] = useState(() => phoneProof(client, phone));
  const { send } = useSendOnce(proof);
  const entered = useRef('');
  const { countdown, isWaiting, resend, sendByWhatsApp, call } = useSending(phone, (failure) =>
    setMessage(failure.kind === 'refused' ? withReason(NOT_SENT.refused, failure.text) : NOT_SENT[failure.kind]),
  );
  /** A code that has arrived while another one, perhaps for another number, was being checked. */
  const nextCode = useRef('');
  useSentCode((code) => {
    if (state === 'checking') nextCode.current = code;
    else setReceived(code);
  });

  /** Shows empty boxes for the next code. If one has already arrived, it is filled in and checked. */
  const emptyBoxes = () => {
    setReceived(nextCode.current);
    nextCode.current = '';
    setAttempt((before) => before + 1);
  };

  const askAgain = (next: State, text: string) => {
    setMessage(text);
    setState(next);
    emptyBoxes();
  };

  /** What the user has typed is the beginning of an earlier code. */
  const sendAgain = (request: () => void) => () => {
    setMessage(undefined);
    if (state !== 'checking') emptyBoxes();
    request();
  };

  const check = async () => {
    setState('checking');
    setMessage(undefined);
    const outcome = await send(entered.current);
    if (outcome.is === 'dropped') return;
    if (outcome.is === 'done' && outcome.answer.isOwn)
      return finishPhone(navigation, outcome.answer.phone, onInfoSaved);
    const isUnknown = outcome.is === 'unknown';
    const text = isUnknown ? `We do not know yet whether ${number} is verified.` : `${number} is not verified yet.`;
    navigation.ifAway(() => toast.show({ text, type: 'warning' }));
    if (outcome.is === 'done') return askAgain('taken', TAKEN);
    if (outcome.is === 'refused' && outcome.code) {
      const needsAnother = REFUSALS[outcome.code];
      if (needsAnother) countdown.end();
      // If the reason is another one, the code may have been right: the server has refused to move the number.
      const reason = outcome.code === 'OTP_INCORRECT' ? undefined : outcome.text;
      return askAgain('typing', needsAnother ?? (reason || 'Incorrect OTP'));
    }
    setState('unknown');
    if (outcome.is === 'unknown' || !outcome.isOffline) setMessage(UNREACHABLE_TEXT);
  };

  const change = () => {
    if (isPhoneEntry(navigation.below())) navigation.pop();
    else navigation.replace(RouteNames.MOBILE_VERIFICATION_ROUTE, { onInfoSaved, triggeredFrom });
  };

  const isCounting = countdown.left > 0;
  const number = `${COUNTRY_CODE}\u00A0${phone}`;
  return (
    <AuthScreen onBack={navigation.below() && (() => navigation.pop())} title="Check your messages">
      <View style={styles.number}>
        <TextView color={Color.Text3} style={{ flex: 1 }}>
          {isWaiting ? `Once you are online, an OTP is sent to ${number}` : `Enter the OTP sent to ${number}`}
        </TextView>
        <Touchable darkBackground onPress={change} style={styles.change}>
          <TextView color={Color.CtaText2} type={TextType.Action}>
            Change
          </TextView>
        </Touchable>
      </View>
      <View style={styles.boxes}>
        <Otp
          editable={state !== 'checking'}
          key={attempt}
          onChange={(code) => {
            entered.current = code;
            if (code) setMessage(undefined);
            if (state === 'unknown') setState('typing');
          }}
          onFilled={check}
          otp={received}
          showFieldCursors
          type={2}
        />
      </View>
      <LiveRegion style={styles.message}>
        {state === 'checking' && <TextView color={Color.Text3}>Checking …</TextView>}
        {message && <TextView color={Color.Error}>{message}</TextView>}
      </LiveRegion>
      {state === 'unknown' && <AuthButton label="Try again" onPress={check} />}
      {state === 'taken' && <AuthButton label="Use another number" onPress={change} />}
      <AuthButton
        disabled={isCounting || state === 'checking'}
        label={isCounting ? `Resend OTP in ${countdown.left} s` : 'Resend OTP'}
        mode="text"
        onPress={sendAgain(resend)}
      />
      {fallbacks && !isCounting && (
        <>
          <AuthButton
            label="Send on WhatsApp"
            leftIcon="whatsapp"
            mode="outlined"
            onPress={sendAgain(sendByWhatsApp)}
          />
          <AuthButton label="Call me" leftIcon="call-later" mode="outlined" onPress={sendAgain(call)} />
        </>
      )}
    </AuthScreen>
  );
}
