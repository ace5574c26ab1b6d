import type { GetUserDetailsAndPendingActionsQuery } from '@/api/documents/account.generated';
import { PendingActions } from '@/names/schemaEnums';

/** What the server says of the user, as far as it has answered. */
export type KnownUser = Pick<Partial<GetUserDetailsAndPendingActionsQuery>, 'userDetails' | 'pendingActions'>;

const given = (...values: unknown[]) => values.every(Boolean);

/** The newer KYC reads the address from its documents, so the user need not type one. */
export function hasPersonalDetails({ userDetails }: KnownUser): boolean {
  const person = userDetails?.entity.userPersonalDetails;
  if (!person || !given(person.dateOfBirth, person.pan, person.fullName)) return false;
  return userDetails.ndmlKycEnabledForUser || given(person.pincode, person.gender, person.city, person.state);
}

export function hasBankDetails({ userDetails }: KnownUser): boolean {
  const bank = userDetails?.entity.userBankDetails;
  if (!bank) return false;
  return given(bank.accountNo, bank.cityOfBank, bank.nameOfBank || bank.bank, bank.branchName, bank.ifscCode);
}

const BANK_CHECKS: readonly PendingActions[] = [
  PendingActions.PENNY_DROP_PENDING,
  PendingActions.PENNY_DROP_NOT_DONE,
  PendingActions.OPS_APPROVAL_PENDING_FOR_BANK_DETAILS,
];

/** Details complete, and the bank account proved to be the user's. */
export const isAccountVerified = (user: KnownUser): boolean =>
  hasPersonalDetails(user) &&
  hasBankDetails(user) &&
  !user.pendingActions?.some((action) => BANK_CHECKS.includes(action));
