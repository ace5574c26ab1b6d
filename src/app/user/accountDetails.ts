import type { GetUserDetailsAndPendingActionsQuery } from '@/api/documents/account.generated';
import type { UserDetailsFieldsFragment } from '@/api/documents/userDetails.generated';
import { KYCStatus } from '@/names/constants';
import { RouteNames } from '@/names/routes';
import { PendingActions } from '@/names/schemaEnums';
import { STATUS_VALID_MS } from '@/platform/toast/types';

/** What is known of the user. Parts are missing until the server has answered. */
export type LoadedUser = Pick<Partial<GetUserDetailsAndPendingActionsQuery>, 'userDetails' | 'pendingActions'>;

type PersonalField = keyof NonNullable<NonNullable<UserDetailsFieldsFragment['entity']>['userPersonalDetails']>;

/** The screens of the account set-up call it with their step once their data is saved. */
export type OnInfoSaved = (step: string) => void;

/** The newer KYC reads the address from the documents, so the user doesn't have to enter it. */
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
 * A user whom the KYC agency doesn't know has to enter the name on the PAN card and the nationality. The name alone
 * does not show that they have, since it may come from signing in. Both are saved together, so the nationality does.
 */
function lacksNationality({ userDetails }: LoadedUser): boolean {
  const { userPersonalDetails: person, hasUserInvested } = userDetails?.entity ?? {};
  return !hasUserInvested && person?.kycStatus === KYCStatus.NOT_AVAILABLE && person.nationality === null;
}

/** Checks whether the personal details are complete. The newer KYC needs fewer than the older one. */
function completeness(olderKyc: readonly PersonalField[]) {
  const hasPersonalDetailsForNewKyc = (user: LoadedUser = {}) => hasPersonalFields(user, NEWER_KYC);
  const hasPersonalDetailsForOldKyc = (user: LoadedUser = {}) => hasPersonalFields(user, olderKyc);
  return {
    hasPersonalDetails: (user: LoadedUser = {}): boolean =>
      user.userDetails?.ndmlKycEnabledForUser
        ? hasPersonalDetailsForNewKyc(user) && !lacksNationality(user)
        : hasPersonalDetailsForOldKyc(user),
    hasPersonalDetailsForNewKyc,
    hasPersonalDetailsForOldKyc,
  };
}

/** The details that a purchase needs. */
export const detailsToInvest = completeness(OLDER_KYC);
/** The details that the lists of account details ask for, which include the marital status. */
export const detailsOfAccount = completeness([...OLDER_KYC, 'maritalStatus']);

/** Whether the first nominee has all details that a fund house asks for. */
export const hasNomineeDetails = (user: LoadedUser) => hasPersonalFields(user, WHOLE_NOMINEE);
/** Whether the first nominee has the details that packs and the list of account details ask for. */
export const hasNamedNominee = (user: LoadedUser) => hasPersonalFields(user, NAMED_NOMINEE);

export function hasBankDetails({ userDetails }: LoadedUser): boolean {
  const bank = userDetails?.entity?.userBankDetails;
  if (!bank) return false;
  return [bank.accountNo, bank.cityOfBank, bank.nameOfBank || bank.bank, bank.branchName, bank.ifscCode].every(Boolean);
}

/** Shown while the account's documents are verified. It expires, since that may end while the phone sleeps. */
export const BANK_REVIEW = {
  text: 'Your bank documents are being verified. We will update the status in next 24-48 hours',
  validFor: STATUS_VALID_MS,
};

interface Investor {
  hasUserInvested?: boolean | null;
  userBankDetails?: { accountNo?: string | null } | null;
}

/** Once the user has invested, their bank account can only be changed with documents, so no step asks for it again. */
export const isAccountSettled = (entity: Investor | null | undefined): boolean =>
  Boolean(entity?.hasUserInvested && entity.userBankDetails?.accountNo);

/** The form for the personal details that fits the user's KYC. */
export const getRouteNameByKyc = ({ userDetails }: LoadedUser) =>
  userDetails?.ndmlKycEnabledForUser ? RouteNames.PERSONAL_DETAILS_ROUTE_V2 : RouteNames.PERSONAL_DETAILS_ROUTE;

export const hasPending = ({ pendingActions }: LoadedUser, ...actions: readonly PendingActions[]): boolean =>
  pendingActions?.some((action) => actions.includes(action)) ?? false;

/** Whether the bank account has yet to be checked, or is being checked. */
export const isPennyDropPending = (user: LoadedUser) =>
  hasPending(user, PendingActions.PENNY_DROP_PENDING, PendingActions.PENNY_DROP_NOT_DONE);

/** Whether the details are complete and the bank account is verified. */
export const isAccountVerified = (user: LoadedUser): boolean =>
  detailsToInvest.hasPersonalDetails(user) &&
  hasBankDetails(user) &&
  !isPennyDropPending(user) &&
  !hasPending(user, PendingActions.OPS_APPROVAL_PENDING_FOR_BANK_DETAILS);
