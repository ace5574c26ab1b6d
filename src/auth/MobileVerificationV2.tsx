import { RouteNames } from '@/names/routes';
import { PhoneEntry } from './PhoneEntry';

export default function MobileVerificationV2() {
  return <PhoneEntry otpRoute={RouteNames.VERIFY_OTP_ROUTE} />;
}
