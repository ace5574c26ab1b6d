import { OtpVerificationBottomsheet } from '@/ui/widgets/OtpVerificationBottomsheet';

const ignore = () => undefined;

/** In the app, `OtpSheets` shows this sheet for a `useOtpFlow`. */
export const OtpEntry = () => (
  <OtpVerificationBottomsheet
    contacts={['98******07', 'a***a@example.in']}
    onClose={ignore}
    onEmailClicked={ignore}
    onResendOtp={ignore}
    onVerifyClicked={ignore}
    open
    resendOtpState={undefined}
    resendTimeThreshold={30}
    title="Please enter the OTP"
    verifyOtpState={undefined}
  />
);
