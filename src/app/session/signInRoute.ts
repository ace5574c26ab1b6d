import { RouteNames } from '@/names/routes';
import { isiOS } from '@/services/platformChecks';
import { remoteConfig } from '@/services/remoteConfig';
import type { Navigation } from '../navigation/types';

/** On iOS the sign-in screen with Google's button must be enabled; otherwise sign-in starts with the e-mail address. */
export const isGmailEnabledOniOS = (): boolean => !!remoteConfig().enableGmailOniOS;

/** The first screen of the sign-in. */
export const signInRoute = () =>
  isiOS() && !isGmailEnabledOniOS() ? RouteNames.LOGIN_ROUTE : RouteNames.NEW_GMAIL_LOGIN_ROUTE;

/** Leads a visitor to their first screen, where signing in begins. If they have skipped it, it is in another stack. */
export function openFirstScreen(navigation: Pick<Navigation, 'stackKey' | 'popToTop' | 'navigate'>): void {
  if (navigation.stackKey === RouteNames.AUTH_ROUTE) navigation.popToTop();
  else navigation.navigate(RouteNames.AUTH_ROUTE);
}
