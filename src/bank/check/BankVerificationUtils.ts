import { PennyDropResponseEvent } from '@/app/navigation/pennyDrop';
import type { Navigation } from '@/app/navigation/types';
import { PENNYDROP_BANK_STATUS as STATUS } from '@/names/constants';
import { type RouteName, RouteNames } from '@/names/routes';
import { toast } from '@/platform/toast';
import type { CheckEnd } from './pennyDropCheck';

/** The origins of flows in which a new investor enters the missing details step by step. */
const FIRST_STEPS = ['campaign', 'onboarding', 'purchase'];
export const isFirstSteps = (origin: string): boolean => FIRST_STEPS.includes(origin);

/** The bank has not said yet whose account it is. */
export const isUnanswered = (status: string | undefined): status is 'CLIENT_TIMEOUT' | 'TECHNICAL_ERROR' =>
  status === STATUS.CLIENT_TIMEOUT || status === STATUS.API_TECHNICAL_ERROR;

/** The screen of the check, and the flow that has asked for it. */
export interface CheckContext {
  navigation: Pick<Navigation, 'goBack' | 'navigate' | 'replace'>;
  origin: string;
  nomineePending: boolean;
}

const VERIFIED = { bankAccountStatus: STATUS.ACCOUNT_ACTIVE };

/** Opens the next screen after a check that has failed, unless the account is to be shown for correction. */
function onVerificationStatusChange(
  bankAccountStatus: string,
  { navigation, origin, nomineePending }: CheckContext,
  { reason, isOffline }: Pick<CheckEnd, 'reason' | 'isOffline'> = {},
) {
  if (bankAccountStatus === STATUS.CLIENT_ERROR) {
    if (!isOffline) toast.show({ text: reason || 'Something went wrong please try after sometime' });
    return navigation.goBack();
  }
  // First the nominee, then the account again: the bank may have responded by then.
  if (isUnanswered(bankAccountStatus) && isFirstSteps(origin) && nomineePending) {
    navigation.replace(RouteNames.NOMINEE_DETAILS_ROUTE, { pennyDropResult: { bankAccountStatus }, origin });
  }
}

/** Continues the flow that has asked for the check, after the account was confirmed. */
function onVerificationSuccess({ navigation, origin, nomineePending }: CheckContext, fromScreen?: string) {
  switch (origin) {
    case 'campaign':
      if (!nomineePending) return navigation.goBack();
      return navigation.replace(RouteNames.NOMINEE_DETAILS_ROUTE, { pennyDropResult: VERIFIED });
    case 'onboarding':
      navigation.goBack();
      return PennyDropResponseEvent.notifyChanged(VERIFIED);
    case 'purchase':
      PennyDropResponseEvent.notifyChanged(VERIFIED);
      // A waiting purchase has replaced this screen, and then this does nothing. Otherwise this screen is still open.
      return navigation.goBack();
    default:
      if (!fromScreen) return navigation.goBack();
      return navigation.navigate(fromScreen as RouteName, { pennyDropResult: VERIFIED });
  }
}

export const BankVerificationUtils = { onVerificationStatusChange, onVerificationSuccess };
