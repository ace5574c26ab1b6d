import type { GetAllBankAccountsAndPendingActionsQuery } from '@/api/documents/banks.generated';
import { hasPending, isPennyDropPending } from '@/app/user/accountDetails';
import { PendingActions } from '@/names/schemaEnums';

export type ListedAccount = NonNullable<GetAllBankAccountsAndPendingActionsQuery['getAllBankAccounts']>[number];

interface Owner {
  hasUserInvested?: boolean | null;
  pendingActions?: PendingActions[] | null;
  /** Whether the user can choose the account of a mandate. The older set-up always takes the primary one. */
  choosesPayer?: boolean;
}

/** The status of an account and what its owner can do with it. Pending actions concern the primary account. */
export function accountStatus({ primary, verified }: Pick<ListedAccount, 'primary' | 'verified'>, owner: Owner) {
  const isCheckPending = isPennyDropPending(owner);
  const isUnderReview = hasPending(owner, PendingActions.OPS_APPROVAL_PENDING_FOR_BANK_DETAILS);
  const isChangeable = !primary && !owner.hasUserInvested;
  const pendingTag = isUnderReview ? ('Processing' as const) : isCheckPending ? ('Not Verified' as const) : undefined;
  return {
    tag: primary && !verified ? pendingTag : undefined,
    canBeChecked: primary && isCheckPending,
    isChangeable,
    canPayByMandate: verified === true && (primary || owner.choosesPayer === true),
  };
}

/** The primary account first, the others as the server lists them. */
export const inOrder = (accounts: readonly ListedAccount[]): ListedAccount[] => [
  ...accounts.filter(({ primary }) => primary),
  ...accounts.filter(({ primary }) => !primary),
];
