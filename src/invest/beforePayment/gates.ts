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

/** The next step of a purchase. */
export type Gate =
  | 'payment'
  | 'personalDetails'
  | 'bankDetails'
  /** The last check of the account found a mistake, which the user has to correct. */
  | 'bankCorrection'
  /** The account was never checked. */
  | 'bankCheck'
  /** The bank documents are under manual review, so the user can only wait. */
  | 'bankReview'
  | 'nominee';

/** What the user must have provided before a purchase. Funds and packs differ in it. */
export interface Requirements {
  hasPersonalDetails(user: LoadedUser): boolean;
  /** The form that asks for the personal details. */
  personalDetailsForm(user: LoadedUser): ReturnType<typeof getRouteNameByKyc>;
  hasNomineeDetails(user: LoadedUser): boolean;
  /** Whether users who have invested before still need a checked bank account. */
  checksAccountOfInvestors: boolean;
}

export const FUND_REQUIREMENTS: Requirements = {
  hasPersonalDetails: detailsToInvest.hasPersonalDetails,
  personalDetailsForm: getRouteNameByKyc,
  hasNomineeDetails,
  checksAccountOfInvestors: true,
};

/** A pack needs fewer nominee details, and no account check of users who have invested before. */
export const PACK_REQUIREMENTS: Requirements = {
  ...FUND_REQUIREMENTS,
  hasNomineeDetails: hasNamedNominee,
  checksAccountOfInvestors: false,
};

/** What is known of the user who buys. */
export interface Buyer {
  user: LoadedUser;
  /** One of the user's accounts is verified. Then nothing else is required. */
  hasVerifiedAccount?: boolean;
  /** The user has just completed the nominee step, possibly by skipping it. */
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
