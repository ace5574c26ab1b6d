import type { GetExternalFundsHistoryQuery } from '@/api/documents/imports.generated';
import { IMPORT_FUND_MODES } from '@/names/constants';
import { dateDiffInHours, readDate } from '@/services/dates';

export type ImportEntry = NonNullable<GetExternalFundsHistoryQuery['externalFundsHistory']>[number];

export type ImportState = 'PROCESSING' | 'SUCCESS' | 'ERROR';

const IMPORTED = ['IMPORTED', 'IMPORTED_WITH_ERRORS'];
const FAILED = [
  'ERROR_FROM_DOC_SERVICE',
  'CAS_STATEMENT_GENERATION_FAILED',
  'FORWARD_EMAIL_TIME_LIMIT_EXCEEDED',
  'PROCESSING_CAS_STATEMENT_FAILED',
];

export function stateOf(entry: Pick<ImportEntry, 'importStatus'> | undefined): ImportState {
  const status = entry?.importStatus ?? '';
  if (IMPORTED.includes(status)) return 'SUCCESS';
  return FAILED.includes(status) ? 'ERROR' : 'PROCESSING';
}

/** In lower case, because capitals make no difference in an address. */
export const mailboxName = (email: ImportEntry['email']): string => email?.toLowerCase() ?? '';

const timeOf = ({ updatedAt }: Pick<ImportEntry, 'updatedAt'>) => readDate(updatedAt)?.getTime() ?? 0;

/** Sorts by date, newest last. Entries without a date come first. */
export const sortByUpdate = <T extends Pick<ImportEntry, 'updatedAt'>>(entries: readonly T[]): T[] =>
  [...entries].sort((one, other) => timeOf(one) - timeOf(other));

/** Address or mailbox of an import, which distinguish it from others of its kind. */
export interface ImportAddress {
  email?: string;
  mailbox?: string;
}

/** Whether an entry can be the result of this request: it has no different address or mailbox. */
export const matchesRequest = (
  { email, mailbox }: ImportAddress,
  entry: Pick<ImportEntry, 'email' | 'userEmailCasAuthDetailsExternalId'>,
): boolean =>
  [
    [email, entry.email],
    [mailbox, entry.userEmailCasAuthDetailsExternalId],
  ].every(([requested, listed]) => !requested || !listed || requested.toLowerCase() === listed.toLowerCase());

const REFRESH_HOURS = 12;

/** A mailbox can be refreshed again after 12 hours. */
export const isRefreshBlocked = ({ source, createdAt }: Pick<ImportEntry, 'source' | 'createdAt'>, now: Date) =>
  source === IMPORT_FUND_MODES.GMAIL_REFRESH &&
  Boolean(createdAt) &&
  dateDiffInHours(now, readDate(createdAt) ?? new Date(0)) < REFRESH_HOURS;

/** What the user can do with a mailbox after its import. */
export function mailboxAction(
  entry: Pick<ImportEntry, 'autoTrackingEnabled' | 'email'>,
  canReadMailboxes: boolean,
): 'Refresh' | 'Enable auto-update' | undefined {
  if (entry.autoTrackingEnabled) return 'Refresh';
  return canReadMailboxes && entry.email?.toLowerCase().endsWith('@gmail.com') ? 'Enable auto-update' : undefined;
}
