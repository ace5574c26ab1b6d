import { destination } from '@/app/navigation/destination';
import type { Destination, Navigation } from '@/app/navigation/types';
import {
  detailsOfAccount,
  getRouteNameByKyc,
  hasNamedNominee,
  hasPersonalFields,
  isAccountSettled,
  type LoadedUser,
  type OnInfoSaved,
} from '@/app/user/accountDetails';
import { PENNYDROP_BANK_STATUS, USER_DETAILS_WORKFLOW } from '@/names/constants';
import { RouteNames } from '@/names/routes';
import { logError } from '@/services/errors';
import { isPhoneVerified } from '@/services/verifiedPhone';

interface AskedSteps {
  onInfoSaved: OnInfoSaved;
  triggeredFrom: string;
}

type Stack = Pick<Navigation, 'navigate' | 'replaceTop' | 'popTop'>;

/**
 * Whether the personal details are complete by the rules of the lists of account details. Kept, although nothing uses it
 * today.
 */
export const UserDetailsHelpers = detailsOfAccount;

/**
 * Whether personal details, nominee and bank account are complete by the rules of the profile. Kept, although nothing
 * calls it today.
 */
export function isAllPersonalDetailsComplete(user: LoadedUser = {}): boolean {
  const bank = user.userDetails?.entity?.userBankDetails;
  return (
    hasPersonalFields(user, ['gender', 'pincode', 'fullName', 'dateOfBirth', 'maritalStatus', 'city']) &&
    hasNamedNominee(user) &&
    Boolean(bank?.accountNo && (bank.bank || bank.nameOfBank))
  );
}

export function getMessageForPennyDropStatus(status?: string): string {
  if (status === PENNYDROP_BANK_STATUS.ACCOUNT_INVALID) return 'There seems to be a mismatch in your account details';
  if (status === PENNYDROP_BANK_STATUS.ACCOUNT_NAME_MISMATCH) {
    return 'There seems to be a mismatch in the name submitted to the bank';
  }
  return '';
}

/** The first screen after the phone number: the first step that lacks something, or else the end of the set-up. */
function firstStep(user: LoadedUser, asked: AskedSteps): Destination {
  const step = { ...asked, showCart: false };
  const entity = user.userDetails?.entity;
  const bank = entity?.userBankDetails;
  if (!entity?.userPersonalDetails) return destination(getRouteNameByKyc(user), asked);
  // The form of the newer KYC doesn't ask for all of these.
  const hasPersonalDetails = user.userDetails?.ndmlKycEnabledForUser
    ? detailsOfAccount.hasPersonalDetails(user)
    : hasPersonalFields(user, ['gender', 'pincode', 'fullName', 'dateOfBirth', 'maritalStatus', 'city', 'pan']);
  if (!hasPersonalDetails) {
    return destination(getRouteNameByKyc(user), step);
  }
  if (!(bank?.accountNo && (bank.bank || bank.nameOfBank) && bank.cityOfBank && bank.branchName)) {
    return destination(RouteNames.BANK_DETAILS_ROUTE, step);
  }
  return hasNamedNominee(user)
    ? destination(RouteNames.PROFILE_COMPLETION_ROUTE)
    : destination(RouteNames.NOMINEE_DETAILS_ROUTE, step);
}

/** The parameters of all steps. `onInfoSaved` replaces a saved step by the next one, so that Back leaves the flow. */
function answerSteps(navigation: Stack, user: LoadedUser): AskedSteps {
  const onInfoSaved: OnInfoSaved = (step) => {
    const next = { ...asked, showCart: false };
    switch (step) {
      case 'mobileOtp':
        // Closes both screens: the number and its code.
        navigation.popTop(2);
        return navigation.navigate(getRouteNameByKyc(user), asked);
      case 'mobile':
        return navigation.replaceTop(getRouteNameByKyc(user), next);
      case 'personal':
        if (isAccountSettled(user.userDetails?.entity)) return onInfoSaved(hasNamedNominee(user) ? 'nominee' : 'bank');
        return navigation.replaceTop(RouteNames.BANK_DETAILS_ROUTE, next);
      case 'bank':
        return navigation.replaceTop(RouteNames.NOMINEE_DETAILS_ROUTE, next);
      case 'nominee':
        return navigation.replaceTop(RouteNames.PROFILE_COMPLETION_ROUTE, asked);
    }
  };
  const asked: AskedSteps = { onInfoSaved, triggeredFrom: USER_DETAILS_WORKFLOW };
  return asked;
}

/** Starts the account set-up: phone number, personal details, bank account, nominee. */
export async function userWorkFlowHandler(navigation: Stack, user: LoadedUser = {}): Promise<void> {
  try {
    const asked = answerSteps(navigation, user);
    if (await isPhoneVerified()) navigation.navigate(...firstStep(user, asked));
    else navigation.navigate(RouteNames.MOBILE_VERIFICATION_ROUTE, asked);
  } catch (error) {
    logError(error, { message: 'account set-up not started' });
  }
}
