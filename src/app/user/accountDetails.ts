import type { GetUserDetailsAndPendingActionsQuery } from '@/api/documents/account.generated';
import type { UserDetailsFieldsFragment } from '@/api/documents/userDetails.generated';
import { KYCStatus } from '@/names/constants';
import { RouteNames } from '@/names/routes';
import { PendingActions } from '@/names/schemaEnums';
import { PROMISE_VALID_MS } from '@/platform/toast/types';

/** What the server says of the user, as far as it has answered. */
export type LoadedUser = Pick<Partial<GetUserDetailsAndPendingActionsQuery>, 'userDetails' | 'pendingActions'>;

type PersonalField = keyof NonNullable<UserDetailsFieldsFragment['entity']>['userPersonalDetails'];

/** A step screen of the account set-up calls it with the name of its step once its data are saved. */
export type OnInfoSaved = (step: string) => void;

/** The newer KYC reads the address from its documents, so the user need not type one. */
const NEWER_KYC: readonly PersonalField[] = ['dateOfBirth', 'pan', 'fullName'];
const OLDER_KYC: readonly PersonalField[] = [...NEWER_KYC, 'pincode', 'gender', 'city', 'state'];
const NAMED_NOMINEE: readonly PersonalField[] = ['nomineeName', 'nomineeRelation', 'nomineeDateOfBirth'];
const WHOLE_NOMINEE: readonly PersonalField[] = [
  ...NAMED_NOMINEE,
  'nomineePercentageShare',
  'nomineeIdType',
  'nomineeIdValue',
  'nomineeEmail',
  'nomineePhone',
  'nomineeAddress',
  'nomineeCity',
  'nomineePinCode',
];

export function hasPersonalFields({ userDetails }: LoadedUser, fields: readonly PersonalField[]): boolean {
  const person = userDetails?.entity?.userPersonalDetails;
  return Boolean(person && fields.every((field) => person[field]));
}

/**
 * Whoever the KYC agency does not know is asked for the name on the PAN card and the nationality, which are saved
 * together. The name that signing in has left does not answer that.
 */
function owesNationality({ userDetails }: LoadedUser): boolean {
  const { userPersonalDetails: person, hasUserInvested } = userDetails?.entity ?? {};
  return !hasUserInvested && person?.kycStatus === KYCStatus.NOT_AVAILABLE && person.nationality === null;
}

/** Whether the personal details are complete: the kind of KYC decides, and who asks. */
function completeness(olderKyc: readonly PersonalField[]) {
  const hasPersonalDetailsForNewKyc = (user: LoadedUser = {}) => hasPersonalFields(user, NEWER_KYC);
  const hasPersonalDetailsForOldKyc = (user: LoadedUser = {}) => hasPersonalFields(user, olderKyc);
  return {
    hasPersonalDetails: (user: LoadedUser = {}): boolean =>
      user.userDetails?.ndmlKycEnabledForUser
        ? hasPersonalDetailsForNewKyc(user) && !owesNationality(user)
        : hasPersonalDetailsForOldKyc(user),
    hasPersonalDetailsForNewKyc,
    hasPersonalDetailsForOldKyc,
  };
}

/** Enough for a purchase. */
export const detailsToInvest = completeness(OLDER_KYC);
/** All that the lists of account details ask for, the marital status too. */
export const detailsOfAccount = completeness([...OLDER_KYC, 'maritalStatus']);

/** Everything that a fund house asks of the first nominee. */
export const hasNomineeDetails = (user: LoadedUser) => hasPersonalFields(user, WHOLE_NOMINEE);
/** Enough for packs and for the list of account details. */
export const hasNamedNominee = (user: LoadedUser) => hasPersonalFields(user, NAMED_NOMINEE);

export function hasBankDetails({ userDetails }: LoadedUser): boolean {
  const bank = userDetails?.entity?.userBankDetails;
  if (!bank) return false;
  return [bank.accountNo, bank.cityOfBank, bank.nameOfBank || bank.bank, bank.branchName, bank.ifscCode].every(Boolean);
}

/**
 * For whoever presses on while the account's papers are looked at. That may be over when they come back to the phone.
 */
export const BANK_REVIEW = {
  text: 'Your bank documents are being verified. We will update the status in next 24-48 hours',
  validFor: PROMISE_VALID_MS,
};

interface Investor {
  hasUserInvested?: boolean | null;
  userBankDetails?: { accountNo?: string | null } | null;
}

/** Investments are paid out to the account that is there: papers alone change it, and no step asks for it again. */
export const isAccountSettled = (entity: Investor | null | undefined): boolean =>
  Boolean(entity?.hasUserInvested && entity.userBankDetails?.accountNo);

/** The form for the personal details that fits the user's KYC. */
export const getRouteNameByKyc = ({ userDetails }: LoadedUser) =>
  userDetails?.ndmlKycEnabledForUser ? RouteNames.PERSONAL_DETAILS_ROUTE_V2 : RouteNames.PERSONAL_DETAILS_ROUTE;

export const hasPending = ({ pendingActions }: LoadedUser, ...actions: readonly PendingActions[]): boolean =>
  pendingActions?.some((action) => actions.includes(action)) ?? false;

/** The bank account has still to be checked, or the check is under way. */
export const isPennyDropPending = (user: LoadedUser) =>
  hasPending(user, PendingActions.PENNY_DROP_PENDING, PendingActions.PENNY_DROP_NOT_DONE);

/** Details complete, and the bank account proved to be the user's. */
export const isAccountVerified = (user: LoadedUser): boolean =>
  detailsToInvest.hasPersonalDetails(user) &&
  hasBankDetails(user) &&
  !isPennyDropPending(user) &&
  !hasPending(user, PendingActions.OPS_APPROVAL_PENDING_FOR_BANK_DETAILS);
