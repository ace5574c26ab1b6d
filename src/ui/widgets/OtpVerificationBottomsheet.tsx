import { useEffect, useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import type { OtpContacts, OtpRequestState, OtpVerifyState } from '@/app/sending/useOtpFlow';
import { useCountdown } from '@/app/useCountdown';
import { Color } from '@/names/colors';
import { DEFAULT_OTP_LENGTH } from '@/names/constants';
import { TextType } from '@/names/textTypes';
import { BottomSheet, TextView, Touchable } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { Otp } from '@/ui/kit/Otp';
import { Spinner } from '@/ui/kit/Spinner';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';

export interface OtpVerificationBottomsheetProps {
  open: boolean;
  /** Called when the user closes the sheet by its close icon or the back button. */
  onClose: () => void;
  title: string;
  contacts: OtpContacts;
  otpLength?: number;
  /** Seconds until the user can ask for a new code. */
  resendTimeThreshold: number;
  resendOtpState: OtpRequestState;
  verifyOtpState: OtpVerifyState;
  onVerifyClicked: (code: string) => void;
  onResendOtp: () => void;
  onEmailClicked: () => void;
}

const FOCUS_AFTER = 600;
const NOTICES = {
  fail: { text: 'Wrong OTP, please enter a valid OTP', lasts: 3000 },
  unknown: { text: 'We could not check this OTP. Please ask for a new one', lasts: 6000 },
};

const styles = StyleSheet.create({
  body: { paddingHorizontal: DIMENS.padding, paddingTop: DIMENS.padding },
  boxes: { marginTop: DIMENS.margin20, marginHorizontal: -DIMENS.smallMargin },
  resend: { height: DIMENS.actionableHeight, alignItems: 'flex-start', justifyContent: 'center' },
  help: {
    height: DIMENS.actionableHeight,
    marginTop: DIMENS.smallMargin,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  foot: { height: DIMENS.actionableHeight, alignItems: 'center', justifyContent: 'center' },
  notice: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});

const UNSURE =
  'We could not find out whether an OTP was sent. If one reaches you, enter it here; otherwise ask for a new one.';

function SentTo({ contacts: [phone, email], isUnsure }: { contacts: OtpContacts; isUnsure: boolean }) {
  if (isUnsure) {
    return (
      <TextView color={Color.Text3} style={{ marginTop: DIMENS.mediumMargin }} type={TextType.Body}>
        {UNSURE}
      </TextView>
    );
  }
  if (!phone && !email) return null;
  return (
    <TextView color={Color.Text3} style={{ marginTop: DIMENS.mediumMargin }} type={TextType.Body}>
      {'We have sent an OTP to '}
      <TextView type={TextType.Action}>{phone || email}</TextView>
      {phone && email ? (
        <>
          {' and '}
          <TextView type={TextType.Action}>{email}</TextView>
        </>
      ) : null}
    </TextView>
  );
}

/** The message after a code that was wrong or could not be checked; it disappears after a while. */
function useFailureNotice(state: OtpVerifyState, onFail: () => void): string | undefined {
  const [shown, setShown] = useState<string>();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    if (state !== 'fail' && state !== 'unknown') return;
    onFail();
    const { text, lasts } = NOTICES[state];
    setShown(text);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setShown(undefined), lasts);
  }, [state]);
  useEffect(() => () => clearTimeout(timer.current), []);
  return shown;
}

type ContentProps = Omit<OtpVerificationBottomsheetProps, 'open'>;

/** Seconds until the user can ask for another code. */
function useResendWait({ resendTimeThreshold, resendOtpState, verifyOtpState }: ContentProps): number {
  const { left, restart, end } = useCountdown(resendTimeThreshold);
  useEffect(() => {
    if (verifyOtpState === 'unknown') end();
  }, [verifyOtpState]);
  useEffect(() => {
    if (resendOtpState === 'success') restart();
    if (resendOtpState === 'unknown') end();
  }, [resendOtpState]);
  return left;
}

function Resend({ left, resendOtpState, onResendOtp }: ContentProps & { left: number }) {
  if (resendOtpState === 'progress') return <Spinner />;
  if (left > 0) {
    return <TextView color={Color.Text3} type={TextType.Subtitle2}>{`Resending OTP in ${left} sec`}</TextView>;
  }
  return (
    <Touchable hitSlop={12} onPress={onResendOtp} testID="resend-otp-cta">
      <TextView color={Color.CtaText2} type={TextType.Action}>
        Resend OTP
      </TextView>
    </Touchable>
  );
}

interface EntryProps extends ContentProps {
  code: string;
  setCode: (code: string) => void;
  notice: string | undefined;
  left: number;
}

function OtpEntry({ code, setCode, notice, ...rest }: EntryProps) {
  const { onClose, title, contacts, otpLength = DEFAULT_OTP_LENGTH, verifyOtpState } = rest;
  const { onVerifyClicked, onEmailClicked, resendOtpState } = rest;
  const theme = useTheme();
  const field = useRef<TextInput>(null);
  useEffect(() => {
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER);
    return () => clearTimeout(timer);
  }, []);

  const isComplete = code.length === otpLength;
  return (
    <>
      <View style={styles.body}>
        <BottomSheetHeader onClose={onClose} text={title} textType={TextType.Headline4} />
        <SentTo contacts={contacts} isUnsure={resendOtpState === 'unknown'} />
        <View style={styles.boxes}>
          <Otp
            autoFocus={false}
            onChange={setCode}
            onFilled={onVerifyClicked}
            otp={code}
            otpLength={otpLength}
            ref={field}
            showFieldCursors
          />
        </View>
        <View style={styles.resend}>
          <Resend {...rest} />
        </View>
        <View style={styles.help}>
          <TextView color={Color.Text3} type={TextType.Body}>
            {'Need Help? '}
          </TextView>
          <Touchable accessibilityRole="link" hitSlop={12} onPress={onEmailClicked} testID="email-us-cta">
            <TextView color={Color.CtaText2} style={{ textDecorationLine: 'underline' }} type={TextType.Action}>
              Email us
            </TextView>
          </Touchable>
        </View>
      </View>
      <View>
        {verifyOtpState === 'progress' ? (
          <View style={styles.foot} testID="otp-verify-loader">
            <Spinner />
          </View>
        ) : (
          <Touchable
            aria-disabled={!isComplete}
            onPress={() => isComplete && onVerifyClicked(code)}
            style={[styles.foot, { backgroundColor: theme[isComplete ? Color.Primary : Color.InactiveCta1] }]}
            testID="verify-otp-cta"
          >
            <TextView color={isComplete ? Color.CtaText1 : Color.BG} type={TextType.Action}>
              Verify
            </TextView>
          </Touchable>
        )}
        {notice ? (
          <LiveRegion
            accessibilityRole="alert"
            style={[styles.notice, { backgroundColor: theme[Color.BG41] }]}
            testID="otp-error-toast"
          >
            <TextView color={Color.ContrastText} type={TextType.Subtitle2}>
              {notice}
            </TextView>
          </LiveRegion>
        ) : null}
      </View>
    </>
  );
}

/** The sheet's content is unmounted while another screen covers it, so its state is kept here. */
function OpenedSheet({ open, ...rest }: OtpVerificationBottomsheetProps) {
  const [code, setCode] = useState('');
  const notice = useFailureNotice(rest.verifyOtpState, () => setCode(''));
  const left = useResendWait(rest);
  return (
    <BottomSheet
      closeOnPressMask={false}
      onClose={(reason) => {
        if (reason === 'user') rest.onClose();
      }}
      open={open}
    >
      <OtpEntry
        {...rest}
        code={code}
        left={left}
        notice={notice}
        onResendOtp={() => {
          setCode('');
          rest.onResendOtp();
        }}
        setCode={setCode}
      />
    </BottomSheet>
  );
}

/**
 * The sheet in which the user enters a one-time code. Each time it opens, the boxes are empty and the countdown starts
 * again.
 */
export function OtpVerificationBottomsheet(props: OtpVerificationBottomsheetProps) {
  const [{ count, wasOpen }, setOpenings] = useState({ count: 0, wasOpen: false });
  if (props.open !== wasOpen) setOpenings({ count: count + (props.open ? 1 : 0), wasOpen: props.open });
  return count > 0 ? <OpenedSheet key={count} {...props} /> : null;
}
