import type { Navigation } from '@/app/navigation/types';
import { PennyDropResponseEvent } from '@/app/sending/pennyDrop';
import { PENNYDROP_BANK_STATUS as STATUS } from '@/names/constants';
import { type RouteName, RouteNames } from '@/names/routes';
import { toast } from '@/platform/toast';
import type { CheckEnd } from './pennyDropCheck';

/** Roads on which somebody who has not invested yet gives what is missing, one step after the other. */
const FIRST_STEPS = ['campaign', 'onboarding', 'purchase'];
export const isFirstSteps = (origin: string): boolean => FIRST_STEPS.includes(origin);

/** Nobody knows yet whose the account is. */
export const isUnanswered = (status: string | undefined): status is 'CLIENT_TIMEOUT' | 'TECHNICAL_ERROR' =>
  status === STATUS.CLIENT_TIMEOUT || status === STATUS.API_TECHNICAL_ERROR;

/** Where a check has been asked for, and who asked. */
export interface CheckRoad {
  navigation: Pick<Navigation, 'goBack' | 'navigate' | 'replace'>;
  origin: string;
  nomineePending: boolean;
}

const VERIFIED = { bankAccountStatus: STATUS.ACCOUNT_ACTIVE };

/** Leads on where the review of the account is not the next thing to see. */
function onVerificationStatusChange(
  bankAccountStatus: string,
  { navigation, origin, nomineePending }: CheckRoad,
  { reason, isTold }: Pick<CheckEnd, 'reason' | 'isTold'> = {},
) {
  if (bankAccountStatus === STATUS.CLIENT_ERROR) {
    if (!isTold) toast.show({ text: reason || 'Something went wrong please try after sometime' });
    return navigation.goBack();
  }
  // The nominee's turn comes first, and then the account's again: the bank may have answered by then.
  if (isUnanswered(bankAccountStatus) && isFirstSteps(origin) && nomineePending) {
    navigation.replace(RouteNames.NOMINEE_DETAILS_ROUTE, { pennyDropResult: { bankAccountStatus }, origin });
  }
}

/** The account is the user's: whoever has asked for the check goes on. */
function onVerificationSuccess({ navigation, origin, nomineePending }: CheckRoad, fromScreen?: string) {
  switch (origin) {
    case 'campaign':
      if (!nomineePending) return navigation.goBack();
      return navigation.replace(RouteNames.NOMINEE_DETAILS_ROUTE, { pennyDropResult: VERIFIED });
    case 'onboarding':
      navigation.goBack();
      return PennyDropResponseEvent.notifyChanged(VERIFIED);
    case 'purchase':
      PennyDropResponseEvent.notifyChanged(VERIFIED);
      // The purchase that waits has put its next screen here. Where none waits, this one is still open.
      return navigation.goBack();
    default:
      if (!fromScreen) return navigation.goBack();
      return navigation.navigate(fromScreen as RouteName, { pennyDropResult: VERIFIED });
  }
}

export const BankVerificationUtils = { onVerificationStatusChange, onVerificationSuccess };
