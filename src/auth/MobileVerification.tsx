import { RouteNames } from '@/names/routes';
import { PhoneEntry } from './PhoneEntry';

/** The older verification leads to the code screen that also offers a call. */
export default function MobileVerification() {
  return <PhoneEntry otpRoute={RouteNames.VERIFY_OTP_ROUTE_OLD} />;
}
