import { useApolloClient } from '@apollo/client/react';
import { GetPendingActionsDocument } from '@/api/documents/account.generated';
import { newestAnswer } from '@/api/prefetch';
import { navigateToCreateMandate } from '@/app/destinations/openers';
import { openFromToast } from '@/app/navigation/flow';
import type { Navigation } from '@/app/navigation/types';
import { useNavigation } from '@/app/navigation/useNavigation';
import { BANK_REVIEW, getRouteNameByKyc, type LoadedUser } from '@/app/user/accountDetails';
import { EVENT_ICON_CLICKED, EVENT_TOAST_DISPLAYED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { toast } from '@/platform/toast';
import { recordEvent } from '@/services/analytics';
import { nextProfileStep, type ProfileState, type ProfileStep, profileState } from './nextProfileStep';

/** Shows a toast and records its text for analytics. */
export function showToast(message: string, more: Partial<Parameters<typeof toast.show>[0]> = {}) {
  toast.show({ text: message, duration: 2000, ...more });
  recordEvent({ eventName: EVENT_TOAST_DISPLAYED, extraInfo: { label: 'Pop Up', message } });
}

/** An action for each step, which opens its screen. */
function stepActions(
  navigation: Navigation,
  user: LoadedUser,
  state: ProfileState,
): Record<ProfileStep, () => unknown> {
  const onInfoSaved = (kind: string) => {
    if (kind === 'bank' && state.needsMandate) navigateToCreateMandate({ navigate: navigation.replaceTop });
    else navigation.popTop();
  };

  const openBank = () => {
    if (state.lacksBank) {
      return navigation.navigate(RouteNames.BANK_DETAILS_ROUTE, { onInfoSaved, origin: 'onboarding' });
    }
    if (state.isBankInApproval) return showToast(BANK_REVIEW.text, { validFor: BANK_REVIEW.validFor });
    if (!state.needsPennyDrop) return navigateToCreateMandate(navigation);
    return navigation.navigate(RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, {
      doPennyDrop: false,
      mode: 'rectify-details',
      origin: 'onboarding',
      showEditOption: !user.userDetails?.entity?.hasUserInvested,
    });
  };

  const openDetails = () => {
    recordEvent({
      eventName: EVENT_ICON_CLICKED,
      extraInfo: { label: 'Profile', isProfilePending: state.isPending },
    });
    if (!state.lacksPersonalDetails) return navigation.navigate(RouteNames.PERSONAL_INFO_ROUTE);
    if (state.isMobileVerified) return navigation.navigate(getRouteNameByKyc(user), { onInfoSaved });
    return showToast('Please update mobile number first', {
      buttonText: 'Update now',
      onClose: (reason) => {
        if (reason === 'user') openFromToast(RouteNames.MOBILE_VERIFICATION_ROUTE);
      },
    });
  };

  return {
    mobile: () => navigation.navigate(RouteNames.MOBILE_VERIFICATION_ROUTE),
    personal: openDetails,
    moreKyc: () => navigation.navigate(RouteNames.KYC_ADDITIONAL_DETAILS_ROUTE),
    bank: openBank,
    kyc: () => navigation.navigate(RouteNames.KYC_DETAILS_ROUTE_V2),
    nominee: () => navigation.navigate(RouteNames.NOMINEE_DETAILS_ROUTE),
  };
}

/** `complete` opens the next step that the account needs, `openDetails` the user's personal details. */
export function useProfileSteps(user: LoadedUser, isMobileVerified: boolean) {
  const navigation = useNavigation();
  const client = useApolloClient();
  const actionsFor = (loadedUser: LoadedUser) =>
    stepActions(navigation, loadedUser, profileState(loadedUser, isMobileVerified));
  return {
    openDetails: actionsFor(user).personal,
    async complete() {
      const newest = { ...user, ...(await newestAnswer(client, GetPendingActionsDocument)) };
      const step = nextProfileStep(profileState(newest, isMobileVerified));
      if (step) actionsFor(newest)[step]();
    },
  };
}
