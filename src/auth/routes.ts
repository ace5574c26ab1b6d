import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';

/** Every screen draws its own header. */
export const routes: RouteRow[] = [
  { name: RouteNames.ONBOARDING_CAROUSEL_ROUTE, screen: () => import('./IntroAnimations') },
  { name: RouteNames.NEW_GMAIL_LOGIN_ROUTE, screen: () => import('./GmailLogin02') },
  { name: RouteNames.LOGIN_ROUTE, screen: () => import('./Login') },
  { name: RouteNames.NEW_PASSWORD_ROUTE, screen: () => import('./Password02') },
  { name: RouteNames.NEW_FORGOT_PASSWORD_ROUTE, screen: () => import('./ForgotPassword02') },
  { name: RouteNames.PASSWORD_RESET_ROUTE, screen: () => import('./ResetPasswordComponentV2') },
  { name: RouteNames.MOBILE_VERIFICATION_ROUTE, screen: () => import('./MobileVerificationV2') },
  { name: RouteNames.VERIFY_OTP_ROUTE, screen: () => import('./OtpVerification02') },
  { name: RouteNames.MOBILE_VERIFICATION_ROUTE_OLD, screen: () => import('./MobileVerification') },
  { name: RouteNames.VERIFY_OTP_ROUTE_OLD, screen: () => import('./OtpVerification') },
];
