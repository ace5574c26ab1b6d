import type { NoParams, RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { ForgotPasswordParams } from './ForgotPassword02';
import type { PasswordParams } from './Password02';
import type { PhoneCodeParams, PhoneEntryParams } from './phoneProof';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.ONBOARDING_CAROUSEL_ROUTE]: NoParams;
    [R.NEW_GMAIL_LOGIN_ROUTE]: NoParams;
    [R.LOGIN_ROUTE]: NoParams;
    [R.NEW_PASSWORD_ROUTE]: PasswordParams;
    [R.NEW_FORGOT_PASSWORD_ROUTE]: ForgotPasswordParams;
    [R.PASSWORD_RESET_ROUTE]: NoParams;
    [R.MOBILE_VERIFICATION_ROUTE]: PhoneEntryParams;
    [R.VERIFY_OTP_ROUTE]: PhoneCodeParams;
    [R.MOBILE_VERIFICATION_ROUTE_OLD]: PhoneEntryParams;
    [R.VERIFY_OTP_ROUTE_OLD]: PhoneCodeParams;
  }
}

const SIGN_IN = [R.APP_ROUTE, R.AUTH_ROUTE] as const;
const PHONE = [R.APP_ROUTE, R.MOBILE_VERIFICATION_ROUTE] as const;

/** Every screen draws its own header. */
export const routes = {
  [R.ONBOARDING_CAROUSEL_ROUTE]: {
    reportedAs: 'OnboardingScreen',
    screen: () => import('./IntroAnimations'),
    stacks: [R.AUTH_ROUTE],
  },
  [R.NEW_GMAIL_LOGIN_ROUTE]: {
    reportedAs: 'GmailLoginScreen',
    screen: () => import('./GmailLogin02'),
    stacks: SIGN_IN,
  },
  [R.LOGIN_ROUTE]: { reportedAs: 'EmailLoginScreen', screen: () => import('./Login'), stacks: SIGN_IN },
  [R.NEW_PASSWORD_ROUTE]: { reportedAs: 'PasswordScreen', screen: () => import('./Password02'), stacks: SIGN_IN },
  [R.NEW_FORGOT_PASSWORD_ROUTE]: {
    reportedAs: 'ForgotPassword',
    screen: () => import('./ForgotPassword02'),
    stacks: SIGN_IN,
  },
  [R.PASSWORD_RESET_ROUTE]: {
    reportedAs: 'PasswordReset',
    screen: () => import('./ResetPasswordComponentV2'),
    stacks: SIGN_IN,
  },
  [R.MOBILE_VERIFICATION_ROUTE]: {
    reportedAs: 'MobileVerification',
    screen: () => import('./MobileVerificationV2'),
    stacks: PHONE,
  },
  [R.VERIFY_OTP_ROUTE]: { reportedAs: 'OTPVerifications', screen: () => import('./OtpVerification02'), stacks: PHONE },
  // The older versions of the two above. Only the server leads to them.
  [R.MOBILE_VERIFICATION_ROUTE_OLD]: {
    reportedAs: 'MobileVerification',
    screen: () => import('./MobileVerification'),
    stacks: [R.MOBILE_VERIFICATION_ROUTE_OLD],
    initialParams: { refType: 'Onboarding_v1' },
  },
  [R.VERIFY_OTP_ROUTE_OLD]: {
    reportedAs: 'OTPVerifications',
    screen: () => import('./OtpVerification'),
    stacks: [R.MOBILE_VERIFICATION_ROUTE_OLD],
  },
} satisfies RouteRows;
