import { RouteNames } from '@/names/routes';

/** The facts by which the start-up gate decides. Texts are as stored; a failed read counts as nothing stored. */
export interface StartFacts {
  token: string | null;
  isPhoneVerified: string | null;
  hasSkippedSignIn: string | null;
  phonePromptSkips: string | null;
  /** The number that the server knows for the account. */
  mappedPhone: string | null | undefined;
  /** The server has not responded yet whether there is one. Until then the user is not asked for it. */
  isPhoneLate: boolean;
  /** The remote configuration can switch off the phone verification. */
  isOtpFlowDisabled: boolean;
}

/** The stack that the app starts with. */
export function startRoute(facts: StartFacts) {
  if (!facts.token) return facts.hasSkippedSignIn ? RouteNames.APP_ROUTE : RouteNames.AUTH_ROUTE;
  if (facts.isPhoneVerified || facts.mappedPhone || facts.isPhoneLate || facts.isOtpFlowDisabled)
    return RouteNames.APP_ROUTE;
  return Number(facts.phonePromptSkips ?? '') === 0 ? RouteNames.MOBILE_VERIFICATION_ROUTE : RouteNames.APP_ROUTE;
}

/** The number to store as verified on this device: the server has one, and the device does not. */
export function phoneToRemember({ token, isPhoneVerified, mappedPhone }: StartFacts): string | undefined {
  return token && !isPhoneVerified && mappedPhone ? mappedPhone : undefined;
}
