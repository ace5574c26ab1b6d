import {
  detailsOfAccount,
  hasNamedNominee,
  hasPending,
  isPennyDropPending,
  type LoadedUser,
} from '@/app/user/accountDetails';
import { PendingActions } from '@/names/schemaEnums';

const { KYC, KYC_ADDITIONAL_INFO_PENDING, MANDATE_DIRECT, OPS_APPROVAL_PENDING_FOR_BANK_DETAILS } = PendingActions;

/**
 * Which steps of the account setup are open. Missing details or a missing mandate alone don't show the banner
 * (`isPending`).
 */
export function profileState(user: LoadedUser, isMobileVerified: boolean) {
  const bank = user.userDetails?.entity?.userBankDetails;
  const state = {
    isMobileVerified,
    lacksPersonalDetails: !detailsOfAccount.hasPersonalDetails(user),
    lacksNominee: !hasNamedNominee(user),
    lacksBank: !bank?.accountNo || !(bank.bank || bank.nameOfBank),
    needsKyc: hasPending(user, KYC),
    needsMoreKyc: hasPending(user, KYC_ADDITIONAL_INFO_PENDING),
    needsMandate: hasPending(user, MANDATE_DIRECT),
    needsPennyDrop: isPennyDropPending(user),
    isBankInApproval: hasPending(user, OPS_APPROVAL_PENDING_FOR_BANK_DETAILS),
  };
  const { lacksBank, needsKyc, needsMoreKyc, needsPennyDrop, isBankInApproval, lacksNominee } = state;
  const isPending =
    !isMobileVerified || lacksBank || needsMoreKyc || needsPennyDrop || isBankInApproval || needsKyc || lacksNominee;
  return { ...state, isPending };
}

export type ProfileState = ReturnType<typeof profileState>;
export type ProfileStep = 'mobile' | 'personal' | 'moreKyc' | 'bank' | 'kyc' | 'nominee';

/** The first step that is still open, or undefined once all are done. */
export function nextProfileStep(state: ProfileState): ProfileStep | undefined {
  const isBankOpen = state.lacksBank || state.needsMandate || state.needsPennyDrop || state.isBankInApproval;
  const steps: [ProfileStep, boolean][] = [
    ['mobile', !state.isMobileVerified],
    ['personal', state.lacksPersonalDetails],
    ['moreKyc', state.needsMoreKyc],
    ['bank', isBankOpen],
    ['kyc', state.needsKyc],
    ['nominee', state.lacksNominee],
  ];
  return steps.find(([, isOpen]) => isOpen)?.[0];
}
