import { CombinedGraphQLErrors } from '@apollo/client';
import { NO_INTERNET_ERROR_HANDLED } from '@/names/constants';

/**
 * Why a request failed. "told": the user already knows, being offline. "refused": the server answered and said no.
 * "unreachable": nobody knows whether it said anything.
 */
export type Failure =
  | { kind: 'offline'; text?: undefined }
  /** `answer`: what a mutation answered beside its `success` of false, such as the field that is meant. */
  | { kind: 'refused'; code?: string; text?: string; answer?: Readonly<Record<string, unknown>> }
  | { kind: 'unreachable' };

/** Thrown in place of sending, where nothing was sent. The message, if there is one, tells the user why. */
export class NotSent extends Error {
  constructor(
    message?: string,
    readonly code?: string,
  ) {
    super(message);
  }
}

export function readFailure(error: unknown): Failure {
  if (error instanceof NotSent) {
    return { kind: 'refused', code: error.code, text: error.message || undefined };
  }
  if (CombinedGraphQLErrors.is(error)) {
    const [first] = error.errors;
    const { code, answer } = first?.extensions ?? {};
    return {
      kind: 'refused',
      code: typeof code === 'string' ? code : undefined,
      text: first?.message || undefined,
      answer: answer as Readonly<Record<string, unknown>> | undefined,
    };
  }
  const message = error instanceof Error ? error.message : '';
  return { kind: message === NO_INTERNET_ERROR_HANDLED ? 'offline' : 'unreachable' };
}

/** Why the server gives no answer, where it has said so. */
export function refusalOf(error: unknown): string | undefined {
  const failure = readFailure(error);
  return failure.kind === 'refused' ? failure.text : undefined;
}

/** What must be known before something is sent: where nobody can be asked, nothing is. */
export const neededFirst = <T>(reading: Promise<T>): Promise<T> =>
  reading.catch((error) => {
    throw readFailure(error).kind === 'unreachable' ? new NotSent() : error;
  });

/** The server's reason in place of advice that may not help: "SIP couldn't be paused. This SIP is cancelled." */
export const withReason = (text: string, reason?: string): string =>
  reason ? `${text.replace(/(\. |, please |[.!]$).*/i, '')}. ${reason}` : text;

export const UNREACHABLE_TEXT = 'We could not reach Vontra. Nothing is lost: please try again in a moment.';
