import type { Failure } from '@/api/failure';

/**
 * The outcome of a request. "done": the server has carried it out, as its answer or `findResult` says. "refused": it has
 * not, and the user may try again; `text` is the server's reason, if it gave one. "unknown": the server can't be asked, or
 * can't tell (`isAnswered`). Tell the user so, and never that it failed.
 */
export type Outcome<T> = KnownOutcome<T> | { is: 'unknown'; isAnswered?: boolean };

export type KnownOutcome<T> = { is: 'done'; answer: T } | Refusal;

export interface Refusal extends Partial<Omit<Extract<Failure, { kind: 'refused' }>, 'kind'>> {
  is: 'refused';
  /** Nothing was sent, and the user has already read that there is no connection. */
  isOffline?: boolean;
}

/** "dropped": another press gives the outcome: an earlier one on this screen, or a newer one for the same. */
export type PressOutcome<T> = Outcome<T> | { is: 'dropped' };

/** Whether the caller has nothing to tell: another press will, or the user has read that there is no connection. */
export const needsNoMessage = (
  outcome: PressOutcome<unknown>,
): outcome is { is: 'dropped' } | (Refusal & { isOffline: true }) =>
  outcome.is === 'dropped' || (outcome.is === 'refused' && outcome.isOffline === true);

/** The server's reason for a refusal, if it gave one. */
export const refusalText = (outcome: PressOutcome<unknown>): string | undefined =>
  outcome.is === 'refused' ? outcome.text : undefined;

const refused = (text: string): Refusal => ({ is: 'refused', text });

/**
 * The user did not know yet that an earlier request was done. An order from before a restart is named, since they may not
 * remember it.
 */
export const earlierStands = (order?: string): Refusal =>
  refused(
    `What you asked for before${order ? ` (${order})` : ''} has been done after all, so nothing was sent this time. Please look at it before you try again.`,
  );
export const earlierUnknown = (order: string): Refusal =>
  refused(
    `We do not know yet whether what you asked for before (${order}) has been done, so nothing was sent this time. Please try again in a minute.`,
  );
