import { BottomSheet } from '@/ui/kit';
import { BottomSheetLoader } from '@/ui/widgets/BottomSheetLoader';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';
import { OtpSheets } from '@/ui/widgets/OtpSheets';
import type { RedemptionOtp } from './useRedemptionOtp';

/** The sheets for the code that confirms a sale. Closing any of them cancels the sale. */
export function RedemptionOtpSheets({ otp, otpLength }: { otp: RedemptionOtp; otpLength?: number }) {
  return (
    <>
      <BottomSheet
        animationType="none"
        closeOnPressMask={false}
        onClose={(reason) => reason === 'user' && otp.close()}
        open={otp.step === 'sending'}
      >
        <BottomSheetLoader
          loadingType="loading"
          message="Please wait while we connect with the fund house. This may take a few moments.."
        />
      </BottomSheet>
      <OtpSheets flow={otp} otpLength={otpLength} />
      <ConfirmSheet
        actions={[{ label: 'OK, understood', onPress: otp.dropProblem }]}
        onClose={otp.dropProblem}
        open={otp.problem !== ''}
        text={otp.problem}
        title="Something went wrong!"
      />
    </>
  );
}
