import type { GetExternalFundsHistoryQuery } from '@/api/documents/imports.generated';
import { IMPORT_FUND_MODES } from '@/names/constants';
import { dateDiffInHours, readDate } from '@/services/dates';

export type ImportEntry = NonNullable<GetExternalFundsHistoryQuery['externalFundsHistory']>[number];

export type ImportState = 'PROCESSING' | 'SUCCESS' | 'ERROR';

const READ = ['IMPORTED', 'IMPORTED_WITH_ERRORS'];
const FAILED = [
  'ERROR_FROM_DOC_SERVICE',
  'CAS_STATEMENT_GENERATION_FAILED',
  'FORWARD_EMAIL_TIME_LIMIT_EXCEEDED',
  'PROCESSING_CAS_STATEMENT_FAILED',
];

export function stateOf(entry: Pick<ImportEntry, 'importStatus'> | undefined): ImportState {
  const status = entry?.importStatus ?? '';
  if (READ.includes(status)) return 'SUCCESS';
  return FAILED.includes(status) ? 'ERROR' : 'PROCESSING';
}

/** An address is the same one in capitals. */
export const mailboxName = (email: ImportEntry['email']): string => email?.toLowerCase() ?? '';

const timeOf = ({ updatedAt }: Pick<ImportEntry, 'updatedAt'>) => readDate(updatedAt)?.getTime() ?? 0;

/** The newest last; what has no date is the oldest. */
export const byUpdate = <T extends Pick<ImportEntry, 'updatedAt'>>(entries: readonly T[]): T[] =>
  [...entries].sort((one, other) => timeOf(one) - timeOf(other));

/** What tells imports of one kind apart in the history. */
export interface ImportPlace {
  email?: string;
  mailbox?: string;
}

/** Whether an entry may have come of what was asked for, and not of another address. */
export const mayBeOf = (
  { email, mailbox }: ImportPlace,
  entry: Pick<ImportEntry, 'email' | 'userEmailCasAuthDetailsExternalId'>,
): boolean =>
  [
    [email, entry.email],
    [mailbox, entry.userEmailCasAuthDetailsExternalId],
  ].every(([asked, listed]) => !asked || !listed || asked.toLowerCase() === listed.toLowerCase());

const REFRESH_HOURS = 12;

/** A mailbox is read again at most twice a day. */
export const isRefreshBlocked = ({ source, createdAt }: Pick<ImportEntry, 'source' | 'createdAt'>, now: Date) =>
  source === IMPORT_FUND_MODES.GMAIL_REFRESH &&
  Boolean(createdAt) &&
  dateDiffInHours(now, readDate(createdAt) ?? new Date(0)) < REFRESH_HOURS;

/** What can be done with a mailbox that has been read. */
export function mailboxAction(
  entry: Pick<ImportEntry, 'autoTrackingEnabled' | 'email'>,
  canReadMailboxes: boolean,
): 'Refresh' | 'Enable auto-update' | undefined {
  if (entry.autoTrackingEnabled) return 'Refresh';
  return canReadMailboxes && entry.email?.toLowerCase().endsWith('@gmail.com') ? 'Enable auto-update' : undefined;
}
