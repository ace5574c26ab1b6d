import type { Navigation } from '@/app/navigation/types';
import { isAccountSettled, type OnInfoSaved } from '@/app/user/accountDetails';
import { BRANCH_PERSONAL_DETAILS_FILLED } from '@/names/constants';
import { RouteNames } from '@/names/routes';
import { attribution } from '@/platform/attribution';

/** What the screens for personal details are opened with. */
export interface PersonalDetailsParams {
  /** Called with "personal"; whoever gives it leads on from there. */
  onInfoSaved?: OnInfoSaved;
  /** `USER_DETAILS_WORKFLOW` for a step of the account set-up. */
  triggeredFrom?: string;
  /** "edit" comes from the page that shows the details, and leads back there. */
  type?: string;
  /** Callers that open several steps alike hand it over; a purchase that waits is named in any case. */
  showCart?: boolean;
}

/** The page that led here shows the new details by itself; a second one would stand in the way back. */
function showDetails(navigation: Navigation): void {
  if (navigation.below() === RouteNames.PERSONAL_INFO_ROUTE) navigation.goBack();
  else navigation.replace(RouteNames.PERSONAL_INFO_ROUTE);
}

/** Leads on once the user's details are saved: to the bank account, where it may still be missing. */
export function leaveSavedDetails(
  navigation: Navigation,
  { type, onInfoSaved }: Pick<PersonalDetailsParams, 'type' | 'onInfoSaved'>,
  user: Parameters<typeof isAccountSettled>[0],
): void {
  if (type === 'edit') showDetails(navigation);
  else if (onInfoSaved) onInfoSaved('personal');
  else if (isAccountSettled(user)) showDetails(navigation);
  else navigation.replace(RouteNames.BANK_DETAILS_ROUTE, { origin: 'onboarding' });
  attribution.logCustomEvent(BRANCH_PERSONAL_DETAILS_FILLED);
}
