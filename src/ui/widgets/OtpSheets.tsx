import { useNavigation } from '@/app/navigation/useNavigation';
import type { OtpFlow } from '@/app/sending/useOtpFlow';
import { RouteNames } from '@/names/routes';
import { OtpVerificationBottomsheet } from './OtpVerificationBottomsheet';
import { VerificationGuidelineSheet } from './VerificationGuidelineSheet';

const RESEND_AFTER_SECONDS = 30;

interface Props {
  flow: OtpFlow;
  otpLength?: number;
  /** The user declines the sheet that says what the code is for; it closes then. */
  onDecline?: () => void;
}

/**
 * The sheets of a `useOtpFlow`: what the code is for, where the flow begins with that, and the entry of the code. While
 * `flow.step` is "sending" the screen shows that it waits.
 */
export function OtpSheets({ flow, otpLength, onDecline = flow.close }: Props) {
  const navigation = useNavigation();
  return (
    <>
      <VerificationGuidelineSheet
        dismissable={false}
        onConfirmationClick={() => void flow.start()}
        onDismiss={onDecline}
        open={flow.step === 'asking'}
      />
      <OtpVerificationBottomsheet
        contacts={flow.contacts}
        onClose={flow.back}
        onEmailClicked={() => {
          flow.close();
          navigation.navigate(RouteNames.EMAIL_US_ROUTE);
        }}
        onResendOtp={flow.resend}
        onVerifyClicked={flow.verify}
        open={flow.step === 'entering'}
        otpLength={otpLength}
        resendOtpState={flow.resendState}
        resendTimeThreshold={RESEND_AFTER_SECONDS}
        title="Please enter the OTP"
        verifyOtpState={flow.verifyState}
      />
    </>
  );
}
