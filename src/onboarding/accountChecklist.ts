import {
  detailsOfAccount,
  hasNamedNominee,
  hasPending,
  isPennyDropPending,
  type LoadedUser,
} from '@/app/user/accountDetails';
import { PendingActions } from '@/names/schemaEnums';

/** What the account of an investor still lacks. What is not loaded yet counts as complete. */
export function accountChecklist(user: LoadedUser, isMobileVerified: boolean) {
  const isLoaded = Boolean(user.userDetails);
  const entity = user.userDetails?.entity;
  const bank = entity?.userBankDetails;
  const hasInvested = entity?.hasUserInvested ?? false;
  const hasPersonalDetails = !isLoaded || detailsOfAccount.hasPersonalDetails(user);
  const hasBank = !isLoaded || Boolean(bank?.accountNo && (bank.bank || bank.nameOfBank));
  const hasNominee = !isLoaded || hasNamedNominee(user);
  const needsMoreKyc = hasPending(user, PendingActions.KYC_ADDITIONAL_INFO_PENDING);
  const needsMandate = hasPending(user, PendingActions.MANDATE_DIRECT);
  const isAccountOpen =
    isPennyDropPending(user) || hasPending(user, PendingActions.OPS_APPROVAL_PENDING_FOR_BANK_DETAILS);
  /** Fund houses accept a nominee only from an investor with a verified phone number. */
  const lacksPhone = hasInvested && !isMobileVerified;

  return {
    hasInvested,
    isMobileVerified,
    hasPersonalDetails,
    hasBank,
    hasNominee,
    needsMoreKyc,
    needsMandate,
    isPending: {
      personal: !hasPersonalDetails || needsMoreKyc,
      bank: !hasBank || needsMandate || isAccountOpen,
      kyc: hasPending(user, PendingActions.KYC),
      nominee: !hasNominee || lacksPhone,
    },
  };
}

export type AccountChecklist = ReturnType<typeof accountChecklist>;

/** What the user has to complete before adding a bank account; null if there is nothing. */
export function bankPrerequisite({ isMobileVerified, hasPersonalDetails }: AccountChecklist) {
  if (isMobileVerified && hasPersonalDetails) return null;
  return isMobileVerified
    ? ({ kind: 'personal', text: 'Please update personal info first' } as const)
    : ({ kind: 'mobile', text: 'Please update mobile number and personal info first' } as const);
}
