import type { GetAllBankAccountsAndPendingActionsQuery } from '@/api/documents/banks.generated';
import { hasPending, isPennyDropPending } from '@/app/user/accountDetails';
import { PendingActions } from '@/names/schemaEnums';

export type ListedAccount = NonNullable<GetAllBankAccountsAndPendingActionsQuery['getAllBankAccounts']>[number];

interface Owner {
  hasUserInvested?: boolean;
  pendingActions?: PendingActions[] | null;
  /** The older set-up of a mandate always takes the primary account. */
  choosesPayer?: boolean;
}

/** How an account stands, and what its owner may do with it. What is pending speaks of the primary account. */
export function accountStatus({ primary, verified }: Pick<ListedAccount, 'primary' | 'verified'>, owner: Owner) {
  const isCheckPending = isPennyDropPending(owner);
  const isUnderReview = hasPending(owner, PendingActions.OPS_APPROVAL_PENDING_FOR_BANK_DETAILS);
  const isChangeable = !primary && !owner.hasUserInvested;
  const unverified = isUnderReview ? ('Processing' as const) : isCheckPending ? ('Not Verified' as const) : undefined;
  return {
    tag: primary && !verified ? unverified : undefined,
    canBeChecked: primary && isCheckPending,
    isChangeable,
    canPayByMandate: verified && (primary || owner.choosesPayer === true),
  };
}

/** The primary account first, the others as the server lists them. */
export const inOrder = (accounts: readonly ListedAccount[]): ListedAccount[] => [
  ...accounts.filter(({ primary }) => primary),
  ...accounts.filter(({ primary }) => !primary),
];
