import { RouteNames } from '@/names/routes';

/** What the start-up gate knows when it decides. Texts are as stored; a failed read counts as nothing stored. */
export interface StartFacts {
  token: string | null;
  isPhoneVerified: string | null;
  hasSkippedSignIn: string | null;
  phonePromptSkips: string | null;
  /** The number that the server knows for the account. */
  mappedPhone: string | null | undefined;
  /** The server has not said yet whether there is one: nobody is asked for what they may have given. */
  isPhoneLate: boolean;
  /** Remote configuration may spare everybody the phone verification. */
  isOtpFlowDisabled: boolean;
}

/** The part of the app that a start leads to. */
export function startRoute(facts: StartFacts) {
  if (!facts.token) return facts.hasSkippedSignIn ? RouteNames.APP_ROUTE : RouteNames.AUTH_ROUTE;
  if (facts.isPhoneVerified || facts.mappedPhone || facts.isPhoneLate || facts.isOtpFlowDisabled)
    return RouteNames.APP_ROUTE;
  return Number(facts.phonePromptSkips ?? '') === 0 ? RouteNames.MOBILE_VERIFICATION_ROUTE : RouteNames.APP_ROUTE;
}

/** A number that the server knows is verified; the device notes it for the next start. */
export function phoneToRemember({ token, isPhoneVerified, mappedPhone }: StartFacts): string | undefined {
  return token && !isPhoneVerified && mappedPhone ? mappedPhone : undefined;
}
