import { useNavigation } from '@/app/navigation/useNavigation';
import type { OtpFlow } from '@/app/sending/useOtpFlow';
import { RouteNames } from '@/names/routes';
import { OtpVerificationBottomsheet } from './OtpVerificationBottomsheet';
import { VerificationGuidelineSheet } from './VerificationGuidelineSheet';

const RESEND_AFTER_SECONDS = 30;

interface Props {
  flow: OtpFlow;
  otpLength?: number;
  /** Called when the user dismisses the sheet that explains the code. By default this ends the flow. */
  onDecline?: () => void;
}

/**
 * The sheets of a `useOtpFlow`: an explanation of the code, if the flow starts with one, and the entry of the code.
 * While `flow.step` is "sending" the screen itself shows a loading state.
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
