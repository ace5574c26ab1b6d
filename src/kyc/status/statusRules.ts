import { KYCAction, type KYCStatus } from '@/names/constants';
import { CurrentKycStatus, PendingActions } from '@/names/schemaEnums';

type Actions = readonly (string | null)[] | null | undefined;

export const PROCEED = 'Proceed to complete your KYC and be investment ready.';
export const UNKNOWN = 'Failed to check KYC status. Please try again after sometime.';

interface Shown {
  action: KYCAction;
  label?: string;
  message: string;
}

const VERIFIED: Shown = { action: KYCAction.NO_ACTION, label: 'Verified', message: PROCEED };
const PROCESSING: Shown = { action: KYCAction.WAIT, label: 'Processing', message: PROCEED };
const FAILED: Shown = {
  action: KYCAction.CONTACT_SUPPORT,
  label: 'Contact Us',
  message: 'KYC failed. Please contact us for further details.',
};
const UNREADABLE: Shown = { action: KYCAction.ERROR, label: 'Error', message: UNKNOWN };

const SHOWN: Partial<Record<KYCStatus, Shown>> = {
  VERIFIED,
  ON_HOLD: FAILED,
  INVALID_PAN: FAILED,
  REJECTED: FAILED,
  THIRD_PARTY_FAILURE: FAILED,
  DOCS_INCOMPLETE: FAILED,
  SIGNZY_REJECTED: FAILED,
  DOCS_SUBMITTED: PROCESSING,
  UNDER_PROCESS: PROCESSING,
  DOCS_UPLOADED: PROCESSING,
  KRA_DOWN: UNREADABLE,
  UNABLE_TO_CHECK: UNREADABLE,
};

/** The older version of the screen: what the status of the KYC record means for the user. */
export function kycActionOf(pendingActions: Actions, status: string | null | undefined): Shown {
  if (pendingActions && !pendingActions.includes(PendingActions.KYC)) return VERIFIED;
  return SHOWN[status as KYCStatus] ?? { action: KYCAction.START, message: PROCEED };
}

/** "attention": the agency has refused the documents. "tracker": the documents are under review. */
export type KycView = 'verified' | 'attention' | 'unknown' | 'start' | 'tracker';

const VIEWS: Partial<Record<CurrentKycStatus, KycView>> = {
  NOT_AVAILABLE: 'start',
  DOCUMENT_UPLOAD_PENDING: 'start',
  DOCUMENT_UPLOADED: 'tracker',
  VERIFIED_BY_SUPPORT_TEAM: 'tracker',
  DOCUMENT_INCOMPLETE_MARKED_BY_SUPPORT_TEAM: 'tracker',
  UNDER_PROCESS_ON_KRA: 'tracker',
  ACTION_REQUIRED_ON_KRA: 'tracker',
};

/**
 * The second version of the screen: the registration agency's status decides first, then the state of the app's case.
 */
export function kycViewOf(
  pendingActions: Actions,
  state: string | null | undefined,
  agency: string | null | undefined,
): KycView {
  if (agency === 'VERIFIED' || agency === 'UNDER_PROCESS') return 'verified';
  const isRefused = agency === 'ON_HOLD' || agency === 'REJECTED';
  if (isRefused && pendingActions?.includes(PendingActions.KYC)) return 'attention';
  return VIEWS[state as CurrentKycStatus] ?? 'unknown';
}

/** The tracker also shows documents that were refused. The user has to send them again. */
const REFUSED: readonly unknown[] = [
  CurrentKycStatus.DOCUMENT_INCOMPLETE_MARKED_BY_SUPPORT_TEAM,
  CurrentKycStatus.ACTION_REQUIRED_ON_KRA,
];

/** Whether the KYC is complete or under review, so that it needs no documents. */
export function settledViewOf(...[pendingActions, state, agency]: Parameters<typeof kycViewOf>) {
  if (pendingActions?.includes(PendingActions.KYC) ?? true) return undefined;
  const view = kycViewOf(pendingActions, state, agency);
  return view === 'verified' || (view === 'tracker' && !REFUSED.includes(state)) ? view : undefined;
}
