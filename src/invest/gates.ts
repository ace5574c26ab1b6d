import {
  detailsToInvest,
  getRouteNameByKyc,
  hasBankDetails,
  hasNamedNominee,
  hasNomineeDetails,
  hasPending,
  isPennyDropPending,
  type LoadedUser,
} from '@/app/user/accountDetails';
import { PendingActions } from '@/names/schemaEnums';

/** Where a purchase goes next. */
export type Gate =
  | 'payment'
  | 'personalDetails'
  | 'bankDetails'
  /** The user puts right what the last check of the account found. */
  | 'bankCorrection'
  /** The account was never checked. */
  | 'bankCheck'
  /** People look through the bank's papers: nothing to do but wait. */
  | 'bankReview'
  | 'nominee';

/** What a purchase asks of the user. Funds and packs differ in it. */
export interface Requirements {
  hasPersonalDetails(user: LoadedUser): boolean;
  /** The form that asks for them. */
  personalDetailsForm(user: LoadedUser): ReturnType<typeof getRouteNameByKyc>;
  hasNomineeDetails(user: LoadedUser): boolean;
  /** Whoever has invested before still needs an account that was checked once. */
  checksAccountOfInvestors: boolean;
}

export const FUND_REQUIREMENTS: Requirements = {
  hasPersonalDetails: detailsToInvest.hasPersonalDetails,
  personalDetailsForm: getRouteNameByKyc,
  hasNomineeDetails,
  checksAccountOfInvestors: true,
};

/** A pack asks less of the nominee, and of an investor no check of the account. */
export const PACK_REQUIREMENTS: Requirements = {
  ...FUND_REQUIREMENTS,
  hasNomineeDetails: hasNamedNominee,
  checksAccountOfInvestors: false,
};

/** What a purchase knows of who buys. */
export interface Buyer {
  user: LoadedUser;
  /** One of the user's accounts is proved, so nothing else has to be. */
  hasVerifiedAccount?: boolean;
  /** The user has just dealt with the nominee, even if it was by going on without one. */
  isNomineeSettled?: boolean;
}

export function nextGate(buyer: Buyer, requirements: Requirements = FUND_REQUIREMENTS): Gate {
  const { user, hasVerifiedAccount, isNomineeSettled } = buyer;
  if (hasVerifiedAccount) return 'payment';
  if (user.userDetails?.entity?.hasUserInvested) {
    const isUnchecked = hasPending(user, PendingActions.PENNY_DROP_NOT_DONE);
    return requirements.checksAccountOfInvestors && isUnchecked ? 'bankCheck' : 'payment';
  }
  if (!requirements.hasPersonalDetails(user)) return 'personalDetails';
  if (!hasBankDetails(user)) return 'bankDetails';
  if (isPennyDropPending(user)) return 'bankCorrection';
  if (hasPending(user, PendingActions.OPS_APPROVAL_PENDING_FOR_BANK_DETAILS)) return 'bankReview';
  return isNomineeSettled || requirements.hasNomineeDetails(user) ? 'payment' : 'nominee';
}
