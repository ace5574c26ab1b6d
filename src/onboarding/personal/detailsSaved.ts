import type { Navigation } from '@/app/navigation/types';
import { isAccountSettled, type OnInfoSaved } from '@/app/user/accountDetails';
import { BRANCH_PERSONAL_DETAILS_FILLED } from '@/names/constants';
import { RouteNames } from '@/names/routes';
import { attribution } from '@/platform/attribution';

/** The parameters of the screens for personal details. */
export interface PersonalDetailsParams {
  /** Called with "personal" once the details are saved. The caller then opens the next screen. */
  onInfoSaved?: OnInfoSaved;
  /** `USER_DETAILS_WORKFLOW` for a step of the account set-up. */
  triggeredFrom?: string;
  /** "edit" comes from the page that shows the details, and leads back there. */
  type?: string;
  /** Unused here: callers pass the same parameters to several steps. A waiting purchase is always shown. */
  showCart?: boolean;
}

/** Goes back to the page with the details if it is the one below, instead of opening it a second time. */
function showDetails(navigation: Navigation): void {
  if (navigation.below() === RouteNames.PERSONAL_INFO_ROUTE) navigation.goBack();
  else navigation.replace(RouteNames.PERSONAL_INFO_ROUTE);
}

/** Opens the next screen after the user's details were saved: the bank account, if it may still be missing. */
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
