import { RouteNames } from '@/names/routes';
import { isiOS } from '@/services/platformChecks';
import { remoteConfig } from '@/services/remoteConfig';

/** On iOS the sign-in screen with Google's button must be enabled; otherwise sign-in starts with the e-mail address. */
export const isGmailEnabledOniOS = (): boolean => !!remoteConfig().enableGmailOniOS;

/** The first screen of the sign-in. */
export const signInRoute = () =>
  isiOS() && !isGmailEnabledOniOS() ? RouteNames.LOGIN_ROUTE : RouteNames.NEW_GMAIL_LOGIN_ROUTE;
