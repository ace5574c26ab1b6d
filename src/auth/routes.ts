import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { ForgotPasswordParams } from './ForgotPassword02';
import type { PasswordParams } from './Password02';
import type { PhoneCodeParams, PhoneEntryParams } from './phoneProof';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.ONBOARDING_CAROUSEL_ROUTE]: NoParams;
    [RouteNames.NEW_GMAIL_LOGIN_ROUTE]: NoParams;
    [RouteNames.LOGIN_ROUTE]: NoParams;
    [RouteNames.NEW_PASSWORD_ROUTE]: PasswordParams;
    [RouteNames.NEW_FORGOT_PASSWORD_ROUTE]: ForgotPasswordParams;
    [RouteNames.PASSWORD_RESET_ROUTE]: NoParams;
    [RouteNames.MOBILE_VERIFICATION_ROUTE]: PhoneEntryParams;
    [RouteNames.VERIFY_OTP_ROUTE]: PhoneCodeParams;
    [RouteNames.MOBILE_VERIFICATION_ROUTE_OLD]: PhoneEntryParams;
    [RouteNames.VERIFY_OTP_ROUTE_OLD]: PhoneCodeParams;
  }
}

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
