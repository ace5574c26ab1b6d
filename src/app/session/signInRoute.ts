import { RouteNames } from '@/names/routes';
import { isiOS } from '@/services/platformChecks';
import { remoteConfig } from '@/services/remoteConfig';

/** On iOS the landing with Google's button must be switched on; without it sign-in begins with the e-mail. */
export const isGmailEnabledOniOS = (): boolean => !!remoteConfig().enableGmailOniOS;

/** Where signing in begins. */
export const signInRoute = () =>
  isiOS() && !isGmailEnabledOniOS() ? RouteNames.LOGIN_ROUTE : RouteNames.NEW_GMAIL_LOGIN_ROUTE;
