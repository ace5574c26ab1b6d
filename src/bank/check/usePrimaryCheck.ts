import { useEffect, useRef, useState } from 'react';
import {
  type GetUserDetailsSummaryQuery,
  useGetUserDetailsAndPendingActionsQuery,
  useGetUserDetailsSummaryQuery,
} from '@/api/documents/account.generated';
import { leaveFlow } from '@/app/navigation/flow';
import { useNavigation } from '@/app/navigation/useNavigation';
import { hasPending, isAccountVerified, type LoadedUser } from '@/app/user/accountDetails';
import { PENNYDROP_SOURCE, PENNYDROP_BANK_STATUS as STATUS } from '@/names/constants';
import { RouteNames } from '@/names/routes';
import { PendingActions } from '@/names/schemaEnums';
import { BankVerificationUtils, isFirstSteps, isUnanswered } from './BankVerificationUtils';
import { recordCheckResult, recordCheckStart } from './checkReports';
import { useKeepChecking } from './useKeepChecking';
import { usePennyDrop } from './usePennyDrop';
import type { BankDetailsVerificationParams } from './verificationParams';

type Summary = NonNullable<NonNullable<GetUserDetailsSummaryQuery['userDetails']>['entity']>['userPersonalDetails'];

/** False, too, for users who have chosen to go without a nominee. */
export const isNomineePending = (person: Summary | undefined): boolean =>
  person?.nomineeOpted !== false && !(person?.nomineeName && person.nomineeDateOfBirth && person.nomineeRelation);

/** The check that the account still needs: the app was closed during it ("begun") or before it ("missing"). */
function openCheck(user: LoadedUser): 'begun' | 'missing' | undefined {
  if (!user.userDetails?.entity?.userBankDetails?.accountNo) return undefined;
  if (hasPending(user, PendingActions.OPS_APPROVAL_PENDING_FOR_BANK_DETAILS)) return undefined;
  if (hasPending(user, PendingActions.PENNY_DROP_PENDING)) return 'begun';
  return hasPending(user, PendingActions.PENNY_DROP_NOT_DONE) ? 'missing' : undefined;
}

/** The result of the check; undefined if another account has become the primary one since. */
function useResultOf(accountNo: string | null | undefined, found: string | undefined): string | undefined {
  const checked = useRef(accountNo);
  useEffect(() => {
    checked.current = accountNo;
  }, [found]);
  return checked.current && accountNo && checked.current !== accountNo ? undefined : found;
}

/** Whether the account was refused or under review on this screen, and has been verified elsewhere since. */
function useCorrectedElsewhere(result: string | undefined, isReviewed: boolean, isVerified: boolean): boolean {
  const wasRefused = useRef(false);
  const wasReviewed = useRef(false);
  useEffect(() => {
    wasRefused.current = Boolean(result) && result !== STATUS.ACCOUNT_ACTIVE && !isVerified;
  }, [result]);
  useEffect(() => {
    if (isReviewed) wasReviewed.current = true;
  }, [isReviewed]);
  return (wasRefused.current || wasReviewed.current) && isVerified;
}

/** The check of the primary account: starts it as the route parameters say, and then opens the next screen. */
export function usePrimaryCheck(params: BankDetailsVerificationParams) {
  const { doPennyDrop = false, fromScreen, origin = 'redemption' } = params;
  const navigation = useNavigation();
  const summary = useGetUserDetailsSummaryQuery({ fetchPolicy: 'network-only' });
  const details = useGetUserDetailsAndPendingActionsQuery({ fetchPolicy: 'network-only' });
  const source = origin === 'redemption' ? PENNYDROP_SOURCE.REDEMPTION : PENNYDROP_SOURCE.BEFORE_INVESTMENT;
  const check = usePennyDrop(source, doPennyDrop);
  const result = useResultOf(details.data?.userDetails?.entity?.userBankDetails?.accountNo, check.bankAccountStatus);
  // A missing check is done first: the user must not be asked to correct an account that may be right.
  const open = doPennyDrop ? undefined : openCheck(details.data ?? {});
  const progress = check.pennyDropProgress || (open !== undefined && !result);
  const [isSuccessSeen, setSuccessSeen] = useState(false);

  const isLinked = fromScreen === 'main-deeplink';
  const isVerified = details.data ? isAccountVerified(details.data) : false;
  // A slow bank may have responded after the app had stopped polling.
  const isFoundVerified = !doPennyDrop && !isLinked && isFirstSteps(origin) && isVerified;
  const isReviewed = hasPending(details.data ?? {}, PendingActions.OPS_APPROVAL_PENDING_FOR_BANK_DETAILS);
  const isCorrectedElsewhere = useCorrectedElsewhere(result, isReviewed, isVerified);
  // A sale that has waited for this check is not placed with outdated figures: the user returns to its form.
  const isSaleLate = isCorrectedElsewhere && doPennyDrop && origin === 'redemption';
  // Not for a sale: the user was told that it was not placed, so it must not continue later.
  useKeepChecking(isFirstSteps(origin) && isUnanswered(result), check.checkAgain);
  const nomineePending = isNomineePending(summary.data?.userDetails?.entity?.userPersonalDetails);
  const context = { navigation, origin, nomineePending };

  useEffect(() => {
    if (!isLinked || !isVerified) return;
    navigation.whenFocused(() => navigation.replace(RouteNames.ACCOUNT_DETAILS_ROUTE));
  }, [isLinked, isVerified]);

  useEffect(() => {
    if (!doPennyDrop || check.isRunning()) return;
    setSuccessSeen(false);
    recordCheckStart();
    void check.doPennyDrop();
  }, [params]);
  useEffect(() => {
    if (open === 'begun') void check.resumePennyDrop();
    if (open !== 'missing') return;
    recordCheckStart();
    void check.doPennyDrop();
  }, [open]);
  useEffect(() => {
    if (result) recordCheckResult(result);
  }, [result]);

  // The next screen can depend on the nominee, who may not be loaded yet.
  const isDecided = result === STATUS.CLIENT_ERROR || !summary.loading;
  // A link may ask for a check before there is an account.
  const isMissing =
    doPennyDrop && Boolean(summary.data) && !summary.data?.userDetails?.entity?.userBankDetails?.accountNo;
  useEffect(() => {
    if (isMissing) navigation.whenFocused(() => navigation.replace(RouteNames.BANK_DETAILS_ROUTE, { origin }));
  }, [isMissing]);
  useEffect(() => {
    if (!doPennyDrop || !result || !isDecided || isMissing) return;
    navigation.whenFocused(() => BankVerificationUtils.onVerificationStatusChange(result, context, check.refusal));
  }, [result, isDecided]);
  const isDone = isSuccessSeen && (origin !== 'campaign' || !summary.loading);
  useEffect(() => {
    if (!isDone) return;
    navigation.whenFocused(() => {
      if (isLinked) leaveFlow(navigation, [], RouteNames.MAIN_ROUTE);
      else if (isSaleLate) navigation.goBack();
      else BankVerificationUtils.onVerificationSuccess(context, fromScreen);
    });
  }, [isDone]);

  return {
    summary,
    details,
    progress,
    isReviewed,
    status: isCorrectedElsewhere || (!result && isFoundVerified) ? STATUS.ACCOUNT_ACTIVE : result,
    onSuccessSeen: () => setSuccessSeen(true),
  };
}
