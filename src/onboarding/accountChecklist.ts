import {
  detailsOfAccount,
  hasNamedNominee,
  hasPending,
  isPennyDropPending,
  type LoadedUser,
} from '@/app/user/accountDetails';
import { PendingActions } from '@/names/schemaEnums';

/** What the account of an investor still lacks. What is not known yet lacks nothing. */
export function accountChecklist(user: LoadedUser, isMobileVerified: boolean) {
  const isKnown = Boolean(user.userDetails);
  const entity = user.userDetails?.entity;
  const bank = entity?.userBankDetails;
  const hasInvested = entity?.hasUserInvested ?? false;
  const hasPersonalDetails = !isKnown || detailsOfAccount.hasPersonalDetails(user);
  const hasBank = !isKnown || Boolean(bank?.accountNo && (bank.bank || bank.nameOfBank));
  const hasNominee = !isKnown || hasNamedNominee(user);
  const needsMoreKyc = hasPending(user, PendingActions.KYC_ADDITIONAL_INFO_PENDING);
  const needsMandate = hasPending(user, PendingActions.MANDATE_DIRECT);
  const isAccountOpen =
    isPennyDropPending(user) || hasPending(user, PendingActions.OPS_APPROVAL_PENDING_FOR_BANK_DETAILS);
  /** Fund houses take a nominee of an investor only by a proved number. */
  const lacksNumber = hasInvested && !isMobileVerified;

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
      nominee: !hasNominee || lacksNumber,
    },
  };
}

export type AccountChecklist = ReturnType<typeof accountChecklist>;

/** What has to be done before the bank account can be given. */
export function bankPrerequisite({ isMobileVerified, hasPersonalDetails }: AccountChecklist) {
  if (isMobileVerified && hasPersonalDetails) return null;
  return isMobileVerified
    ? ({ kind: 'personal', text: 'Please update personal info first' } as const)
    : ({ kind: 'mobile', text: 'Please update mobile number and personal info first' } as const);
}
